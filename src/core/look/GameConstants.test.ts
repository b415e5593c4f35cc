/*
 * Pins the round lengths and the limits at which the colour of an average distance changes.
 */
import { expect, test } from 'vitest';
import { GameRoundType } from '../enumerations';
import { COLORS } from './colors';
import { GameConstants } from './GameConstants';
import { styleUtils } from './styleUtils';

test('knows the length of rounds that have a fixed one', () => {
  const { TEN, HUNDRED, FULL, REPETITION } = GameRoundType;
  // FULL and REPETITION have no entry in the table of lengths, hence their 0.
  const lengths = [TEN, HUNDRED, FULL, REPETITION].map(GameConstants.getNumberOfLocationsForGameRoundType);
  expect(lengths).toEqual([10, 100, 0, 0]);
});

test('colours average distances up to 100 km, up to 500 km and beyond', () => {
  const near = COLORS.SUCCESS;
  const middle = styleUtils.darken(COLORS.YELLOW);
  const far = styleUtils.darken(COLORS.ORANGE);
  // Each limit is tested with the metre after it, because the limit itself still belongs to the
  // nearer colour.
  const colors = [0, 100_000, 100_001, 500_000, 500_001].map(GameConstants.getColorForScore);
  expect(colors).toEqual([near, near, middle, middle, far]);
});
