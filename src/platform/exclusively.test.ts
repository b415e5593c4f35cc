import { afterEach, expect, test, vi } from 'vitest';
import { exclusively } from './exclusively';

afterEach(() => vi.unstubAllGlobals());

test('waits for another window, but not for one that is frozen', async () => {
  const patience = new AbortController();
  vi.spyOn(AbortSignal, 'timeout').mockReturnValue(patience.signal);
  const request = (_name: string, { signal }: LockOptions) =>
    new Promise((_, reject) => {
      signal?.addEventListener('abort', () => reject(signal.reason));
    });
  vi.stubGlobal('navigator', { locks: { request } });
  const run = vi.fn(async () => 'installed');
  const done = exclusively('map', run);
  await new Promise((resolve) => setTimeout(resolve));
  expect(run).not.toHaveBeenCalled();
  patience.abort();
  expect(await done).toBe('installed');
});

test('work that fails is not done twice', async () => {
  const request = (_name: string, _options: LockOptions, work: () => unknown) => work();
  vi.stubGlobal('navigator', { locks: { request } });
  const run = vi.fn(() => Promise.reject(new Error('no room')));
  await expect(exclusively('map', run)).rejects.toThrow('no room');
  expect(run).toHaveBeenCalledOnce();
});
