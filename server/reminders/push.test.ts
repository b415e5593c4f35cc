import { expect, test, vi } from 'vitest';
import type { Database } from '../database/database';
import { readSettings } from '../settings';
import { Push } from './push';

test('a database that is away for a moment at the start costs no notice after that', async () => {
  const keys = { publicKey: 'public', privateKey: 'private' };
  const query = vi.fn().mockRejectedValueOnce(new Error('away')).mockResolvedValue([keys]);
  const push = new Push({ query } as unknown as Database, readSettings({}));
  await expect(push.getPublicKey()).rejects.toThrow('away');
  expect(await push.getPublicKey()).toBe('public');
});
