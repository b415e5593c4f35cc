/*
 * Checks on a fake clock that named timers replace each other, may restart themselves from their
 * own callback and stay silent once stopped.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { isTimerRunning, startInterval, startTimer, stopTimer } from './timers';

afterEach(() => void vi.useRealTimers());

test('a timer replaces the one of its name, and may start itself again', () => {
  vi.useFakeTimers();
  const log: string[] = [];
  startInterval('A', 10, () => log.push('replaced'));
  startTimer('A', 10, () => {
    log.push('first');
    // The name is freed before this callback runs, so the new timer stays registered.
    startTimer('A', 10, () => log.push('second'));
  });
  vi.advanceTimersByTime(100);
  expect(log).toEqual(['first', 'second']);
  expect(isTimerRunning('A')).toBe(false);

  startInterval('B', 10, () => log.push('tick'));
  // Ticks fall at 10 and 20 ms.
  vi.advanceTimersByTime(25);
  stopTimer('B');
  vi.advanceTimersByTime(100);
  expect(log.slice(2)).toEqual(['tick', 'tick']);
});
