/*
 * Checks that scores 1 to 24 have 24 different pictures and that 0 has none.
 */
import { expect, test } from 'vitest';
import { getSmiley } from './smileys';

test('each score that a place can have shows a smiley of its own', () => {
  const smileys = Array.from({ length: 24 }, (_, i) => getSmiley(i + 1));
  expect(smileys).not.toContain(undefined);
  expect(new Set(smileys).size).toBe(24);
  expect(getSmiley(0)).toBeUndefined();
});
