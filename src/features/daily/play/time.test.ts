/*
 * Pins the rounding and the limits of the live bonus, the written seconds and the countdown.
 */
import { expect, test } from 'vitest';
import { computeLiveBonus, formatSeconds, getCountdownFrame } from './time';

// At 200 ms the exact bonus is 296, and the nearest step of 5 is 295.
test.each([
  [0, 300],
  [200, 295],
  [1000, 280],
  [7500, 150],
  [14_700, 5],
  [14_875, 0],
  [16_000, 0],
])('after %i ms the bonus is %i', (elapsed, bonus) =>
  expect(computeLiveBonus(elapsed, 300, 15_000)).toBe(bonus),
);

test('times have one decimal and never run backwards', () => {
  expect([1250, 750, 15_000, -5].map(formatSeconds)).toEqual(['1.3', '0.8', '15.0', '0.0']);
});

// 2500 ms round to three beats; 400 ms would round to none, so one is kept.
test.each([
  [0, 3000, '3'],
  [2999, 3000, '1'],
  [3000, 3000, 'Go!'],
  [3350, 3000, 'Go! done'],
  [0, 2500, '3'],
  [100, 400, '1'],
])('%i ms into a countdown of %i ms it says %s', (elapsed, duration, text) => {
  const { label, isDone } = getCountdownFrame(elapsed, duration);
  expect(isDone ? `${label} done` : label).toBe(text);
});
