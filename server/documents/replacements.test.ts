import { afterEach, expect, test, vi } from 'vitest';
import type { Database } from '../database/database';
import { Replacements } from './replacements';

afterEach(() => void vi.useRealTimers());

test('after a database that was away for long live games go on at once', async () => {
  vi.useFakeTimers();
  const query = vi.fn(() => new Promise((_, fail) => setTimeout(() => fail(new Error('away')), 30_000)));
  const replacements = new Replacements({ query } as unknown as Database, 'live_documents', 10);
  const store = () => replacements.store({ path: 'a', before: 1, data: '{}', version: 2, writes: [] });
  const first = store();
  await vi.advanceTimersByTimeAsync(30_000);
  expect(await first).toBe(false);
  void store();
  await vi.advanceTimersByTimeAsync(1000);
  expect(query).toHaveBeenCalledTimes(2);
});
