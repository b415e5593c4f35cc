/*
 * Checks with stubbed browser locks that `exclusively` runs its work once and doesn't wait
 * forever. The wait ends through a module-wide abort signal that can't be reset, so after the
 * second test this module no longer waits for other windows.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { own } from './database/ownership';
import { exclusively } from './exclusively';

afterEach(() => vi.unstubAllGlobals());

test('work that fails is not done twice', async () => {
  // Grants the lock at once, so the error comes from the work itself and has to be passed on
  // instead of starting a second run.
  const request = (_name: string, _options: LockOptions, work: () => unknown) => work();
  vi.stubGlobal('navigator', { locks: { request } });
  const run = vi.fn(() => Promise.reject(new Error('no room')));
  await expect(exclusively('map', run)).rejects.toThrow('no room');
  expect(run).toHaveBeenCalledOnce();
});

test('a window waits for the work of another one until that one turns out to be frozen', async () => {
  /** Locks that the frozen window holds. */
  const request = (_name: string, { signal, steal }: LockOptions, work: (lock: object) => unknown) =>
    steal
      ? Promise.resolve({}).then(work)
      : new Promise((_, reject) => {
          // A signal that is already aborted fires no event, so the later call for "more" depends
          // on this check.
          if (signal?.aborted) reject(signal.reason);
          signal?.addEventListener('abort', () => reject(signal.reason));
        });
  vi.stubGlobal('navigator', { locks: { request } });
  const install = vi.fn(async () => 'installed');
  const installed = exclusively('map', install);
  const taking = own('UserData', true, { finish: async () => {}, onLost: () => {} });
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(install).not.toHaveBeenCalled();
  expect(await installed).toBe('installed');
  expect(await exclusively('more', install)).toBe('installed');
  await (await taking)?.release();
});
