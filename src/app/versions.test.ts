/*
 * Checks that the start survives a silent browser and that failed downloads for offline use are
 * repeated a limited number of times. The browser's services are stubbed, and fake timers let
 * waits of minutes pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

beforeEach(() => {
  // versions.ts looks up the service worker once, while it loads, and only with PROD set. So each
  // test stubs navigator first and then imports the module anew.
  vi.resetModules();
  vi.useFakeTimers();
  vi.stubEnv('PROD', true);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
});

test.each([
  ['says that there is none', async () => undefined],
  ['refuses to say', () => Promise.reject(new DOMException('', 'SecurityError'))],
  ['never answers', () => new Promise(() => {})],
])('the app starts when the browser, asked for a new version, %s', async (_, getRegistration) => {
  vi.stubGlobal('navigator', { serviceWorker: { getRegistration } });
  const { changeVersion } = await import('./versions');
  const started = vi.fn();
  changeVersion().then(started);
  await vi.advanceTimersByTimeAsync(3000);
  expect(started).toHaveBeenCalledOnce();
});

test('files that are kept for offline starts are asked for again after a break of the line, but not for ever', async () => {
  const attempts: (EventTarget & { state: string })[] = [];
  const register = async () => {
    const installing = Object.assign(new EventTarget(), { state: 'installing' });
    attempts.push(installing);
    return { installing };
  };
  vi.stubGlobal('navigator', { serviceWorker: { register } });
  const end = async (state: string) => {
    const last = attempts.at(-1);
    if (last) last.state = state;
    last?.dispatchEvent(new Event('statechange'));
    // An hour is longer than the longest wait of 600,000 ms, so a further attempt has surely begun
    // if one is due.
    await vi.advanceTimersByTimeAsync(3_600_000);
  };
  const { keepForOffline } = await import('./versions');
  keepForOffline();
  await vi.advanceTimersByTimeAsync(0);
  await end('redundant');
  expect(attempts).toHaveLength(2);
  await end('installed');
  await end('activated');
  expect(attempts).toHaveLength(2);

  keepForOffline();
  await vi.advanceTimersByTimeAsync(0);
  // A call makes one attempt at once and three after the waits, so 2 + 4 = 6, however often the
  // last worker fails.
  for (let time = 0; time < 10; time++) await end('redundant');
  expect(attempts).toHaveLength(6);
});
