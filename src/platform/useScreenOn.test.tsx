// @vitest-environment happy-dom
import { act, render } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { useScreenOn } from './useScreenOn';

afterEach(() => {
  vi.unstubAllGlobals();
});

function Game({ isLive }: { isLive: boolean }) {
  useScreenOn(isLive);
  return null;
}

test('the screen stays on while it is needed, also after the page was hidden', async () => {
  const release = vi.fn();
  const request = vi.fn(async () => ({ release }));
  // Only `wakeLock` is needed here, and its `request` resolves to an object with the `release`
  // that the hook calls later.
  vi.stubGlobal('navigator', { wakeLock: { request } });
  const { rerender } = render(<Game isLive={false} />);
  expect(request).not.toHaveBeenCalled();
  rerender(<Game isLive />);
  // The page still counts as active, so the event makes the hook request a second lock.
  await act(async () => void document.dispatchEvent(new Event('visibilitychange')));
  expect(request).toHaveBeenCalledTimes(2);
  rerender(<Game isLive={false} />);
  // The release waits for the lock's promise, so it comes after the rerender.
  await vi.waitFor(() => expect(release).toHaveBeenCalled());

  // Without `wakeLock` the effect must run without throwing.
  vi.stubGlobal('navigator', {});
  rerender(<Game isLive />);
});
