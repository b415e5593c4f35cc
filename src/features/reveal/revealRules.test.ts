/*
 * Tests the rules for time, points and streaks with the real configuration, so a change of the
 * tuning there can require new numbers here. Most cases lie on a limit or just beside it.
 */
import { expect, test } from 'vitest';
import { CONFIGURATION } from '@/core/settings/configuration';
import {
  barToPot,
  nextStreak,
  rampedDrainMs,
  segmentFills,
  stageForBar,
  streakMultiplier,
} from './revealRules';

const { REVEAL } = CONFIGURATION;

test.each([
  [1, 1, 1000],
  [0.83, 1, 830],
  [0.829, 2, 829],
  [0.67, 2, 670],
  [0.5, 3, 500],
  [0.4999, 4, 500],
  [0.2006, 4, 201],
  [0.2004, 4, 200],
  [0, 4, 200],
])('a bar at %d shows stage %i and is worth %i', (bar, stage, pot) => {
  expect([stageForBar(bar, REVEAL.notches), barToPot(bar, REVEAL)]).toEqual([stage, pot]);
});

test('rounds get shorter, and streaks of early answers are worth up to twice', () => {
  // Each round takes 1000 ms off until the minimum is reached in round 12.
  expect([0, 1, 12, 40].map((round) => rampedDrainMs(round, REVEAL))).toEqual([20_000, 19_000, 8000, 8000]);
  expect([0, 1, 10, 25].map((streak) => streakMultiplier(streak, REVEAL))).toEqual([1, 1.1, 2, 2]);
  expect([1, 2, 3, 4].map((stage) => nextStreak(4, stage, REVEAL))).toEqual([5, 5, 0, 0]);
});

test('each part of the strip fills during its stage', () => {
  const fills = (bar: number) => segmentFills(bar, REVEAL.notches).map((fill) => Math.round(fill * 100));
  expect(fills(1)).toEqual([0, 0, 0, 0]);
  // The first part runs from 1 down to 0.83, so at 0.9 it is 0.1 / 0.17 full, or 59 %.
  expect(fills(0.9)).toEqual([59, 0, 0, 0]);
  expect(fills(0.5)).toEqual([100, 100, 100, 0]);
  expect(fills(0)).toEqual([100, 100, 100, 100]);
});
