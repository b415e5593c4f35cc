import { Resolver } from 'node:dns/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { request } from 'undici';
import { afterEach, expect, test, vi } from 'vitest';
import { isPublicAddress, publicNetwork } from './publicNetwork';

afterEach(() => void vi.restoreAllMocks());

const resolveTo = (four: string[], six: string[] = []) => {
  vi.spyOn(Resolver.prototype, 'resolve4').mockImplementation(async () => four as never);
  vi.spyOn(Resolver.prototype, 'resolve6').mockImplementation(async () => six as never);
};

test.each<[address: string, four: string[], six: string[], expected: boolean]>([
  ['https://push.example.org/a', ['8.8.8.8'], [], true],
  ['https://push.example.org/a', [], ['2606:4700::1111'], true],
  ['https://push.example.org:443/a', ['8.8.8.8'], [], true],
  ['https://push.example.org:5432/a', ['8.8.8.8'], [], false],
  ['https://push.example.org/a', ['127.0.0.1'], ['::ffff:10.0.0.1'], false],
  ['https://push.example.org/a', ['169.254.169.254', '100.64.0.1'], ['fd00::1', '64:ff9b::a00:1'], false],
  ['https://missing.example.org/a', [], [], false],
  ['http://push.example.org/a', ['8.8.8.8'], [], false],
  ['https://8.8.8.8/a', ['8.8.8.8'], [], false],
  ['https://[::1]/a', ['8.8.8.8'], [], false],
])('%s at %j %j is public: %j', async (address, four, six, expected) => {
  resolveTo(four, six);
  expect(await isPublicAddress(address)).toBe(expected);
});

test('a name that has moved into our own network is not reached', async () => {
  const asked = vi.fn();
  const server = createServer((_, response) => {
    asked();
    response.end();
  }).listen(0);
  const { port } = server.address() as AddressInfo;
  resolveTo(['127.0.0.1'], ['::1']);
  await expect(request(`http://push.example.org:${port}`, { dispatcher: publicNetwork })).rejects.toThrow(
    'no public address',
  );
  expect(asked).not.toHaveBeenCalled();
  server.close();
});
