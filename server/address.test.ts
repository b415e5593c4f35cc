import { expect, test } from 'vitest';
import { addressOf } from './address';

test.each<[forwardedFor: string | undefined, sender: string, proxies: number, expected: string]>([
  [undefined, '::ffff:192.0.2.7', 0, '192.0.2.7'],
  ['198.51.100.1', '192.0.2.7', 0, '192.0.2.7'],
  ['forged, 198.51.100.1', '10.0.0.1', 1, '198.51.100.1'],
  ['forged, 198.51.100.1, 10.0.0.2', '10.0.0.1', 2, '198.51.100.1'],
  ['198.51.100.1:50123', '10.0.0.1', 1, '198.51.100.1'],
  ['[2001:db8::1]:50123', '10.0.0.1', 1, '2001:db8::'],
  [undefined, '2001:db8::1', 0, '2001:db8::'],
  [undefined, '2001:db8:0:0:99:1:2:3', 0, '2001:db8::'],
  [undefined, '2001:db8:0:ff::1', 0, '2001:db8::'],
  [undefined, '2001:db8:0:1ff::1', 0, '2001:db8:0:100::'],
  [undefined, 'fe80::1%eth0', 0, 'fe80::'],
])('%s from %s behind %i proxies counts as %s', (forwardedFor, sender, proxies, expected) => {
  expect(addressOf(forwardedFor, sender, proxies)).toBe(expected);
});
