// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import type { Feature } from './features';
import { notifyFeatures, startFeatures } from './features';

const { daily, online } = vi.hoisted(() => ({
  daily: vi.fn<() => Feature>(),
  online: vi.fn<() => Feature>(),
}));
vi.mock('@/features/daily/feature', () => ({
  get feature() {
    return daily();
  },
}));
vi.mock('@/features/online/feature', () => ({
  get feature() {
    return online();
  },
}));

test('a feature whose code does not come starts when the network is back, and one that fails is left alone', async () => {
  const start = vi.fn();
  const followAppState = vi.fn();
  daily.mockImplementationOnce(() => {
    throw new TypeError('Failed to fetch dynamically imported module');
  });
  daily.mockReturnValue({ start, followAppState });
  const fail = vi.fn().mockRejectedValue(new Error('broken'));
  online.mockReturnValue({ start: fail });
  await startFeatures(vi.fn(), vi.fn());
  await expect.poll(() => daily.mock.calls.length).toBe(1);
  await new Promise((resolve) => setTimeout(resolve));
  expect(start).not.toHaveBeenCalled();
  window.dispatchEvent(new Event('online'));
  await expect.poll(() => start.mock.calls.length).toBe(1);
  notifyFeatures('active');
  expect(followAppState).toHaveBeenCalledOnce();
  expect(fail).toHaveBeenCalledOnce();
});
