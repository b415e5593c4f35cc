import { afterEach, beforeEach, expect, test, vi } from 'vitest';

beforeEach(() => {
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
