// @vitest-environment happy-dom
import { renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useModalLayer } from '@/platform/sheets/useModalLayer';
import { RunTimers } from './RunTimers';
import { Stopwatch } from './Stopwatch';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  setVisible(true);
  vi.useRealTimers();
});

function setVisible(visible: boolean): void {
  Object.defineProperty(document, 'visibilityState', {
    value: visible ? 'visible' : 'hidden',
    configurable: true,
  });
  document.dispatchEvent(new Event('visibilitychange'));
}

function openSheet(): () => void {
  const ref = { current: document.body.appendChild(document.createElement('div')) };
  return renderHook(() => useModalLayer(ref)).unmount;
}

test.each<[string, () => () => void]>([
  [
    'the app is in the background',
    () => {
      setVisible(false);
      return () => setVisible(true);
    },
  ],
  ['a sheet lies over the game', openSheet],
])('time stands still while %s', (_, interrupt) => {
  const timers = new RunTimers<'end' | 'tick' | 'late'>();
  const [end, tick, late] = [vi.fn(), vi.fn(), vi.fn()];
  timers.start('end', 1000, end);
  timers.repeat('tick', 100, tick);
  const time = new Stopwatch();
  time.restart();
  vi.advanceTimersByTime(950);

  const goOn = interrupt();
  timers.start('late', 30, late);
  vi.advanceTimersByTime(60_000);
  expect([end, tick, late].map((run) => run.mock.calls.length)).toEqual([0, 9, 0]);
  expect(time.elapsed).toBe(950);

  goOn();
  vi.advanceTimersByTime(49);
  expect([end, tick, late].map((run) => run.mock.calls.length)).toEqual([0, 9, 1]);
  vi.advanceTimersByTime(1);
  expect(time.elapsed).toBe(1000);
  time.stop();
  expect([end, tick, late].map((run) => run.mock.calls.length)).toEqual([1, 10, 1]);
  timers.clear();
});

test('a timer of the same name replaces the first, and none outlives the end', () => {
  const timers = new RunTimers<'end' | 'tick'>();
  const run = vi.fn();
  timers.start('end', 100, () => run('first'));
  timers.start('end', 200, () => run('second'));
  timers.repeat('tick', 50, () => timers.stop('tick'));
  vi.advanceTimersByTime(500);
  expect(run.mock.calls).toEqual([['second']]);
  expect(timers.isRunning('end')).toBe(false);

  timers.start('end', 100, run);
  timers.clear();
  setVisible(false);
  setVisible(true);
  vi.runAllTimers();
  expect(run).toHaveBeenCalledTimes(1);
});
