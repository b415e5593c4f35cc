import { expect, test } from 'vitest';
import { nameOf } from './names';

test.each([
  [{ displayName: ' Ada ', username: 'ada1' }, ' Ada '],
  [{ displayName: '  ', username: 'ada1' }, 'ada1'],
  [{ displayName: '', username: '' }, ''],
])('the name for friends of %j is "%s"', (player, name) => expect(nameOf(player)).toBe(name));
