/*
 * Checks one count-up at five moments: 55.5 rounds to 56, which leaves 68 - 56 = 12 for speed, not
 * 13.
 */
import { expect, test } from 'vitest';
import { getShownPoints } from './playReveal';

test('the points count up for the distance, then for the speed, and end at those of the answer', () => {
  const result = { distanceKm: 1073, accuracyScore: 55.5, speedBonus: 12.6, score: 68 };
  const points = [0, 600, 1200, 2000, 2400].map((ms) => getShownPoints(result, ms));
  expect(points).toEqual([0, 28, 56, 62, 68]);
});
