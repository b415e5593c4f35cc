import { expect, test, vi } from 'vitest';
import type { Database } from '../database/database';
import { readSettings } from '../settings';
import { Push } from './push';

test('an address that no push service takes from us is told at the start', () => {
  const contactOf = (env: Record<string, string>) => readSettings(env).pushContact;
  expect(() => contactOf({ WEB_ADDRESS: 'orbisle.example' })).toThrow('WEB_ADDRESS is');
  expect(() => contactOf({ PUSH_CONTACT: 'help@orbisle.example' })).toThrow('PUSH_CONTACT is');
  expect(contactOf({ WEB_ADDRESS: 'http://orbisle.example' })).toBe('https://orbisle.example');
});

test('a database that is away for a moment at the start costs no notice after that', async () => {
  const keys = { publicKey: 'public', privateKey: 'private' };
  const query = vi.fn().mockRejectedValueOnce(new Error('away')).mockResolvedValue([keys]);
  const push = new Push({ query } as unknown as Database, readSettings({}));
  await expect(push.getPublicKey()).rejects.toThrow('away');
  expect(await push.getPublicKey()).toBe('public');
});
