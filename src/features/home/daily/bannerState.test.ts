import { expect, test } from 'vitest';
import type { DailySessionStatus } from '@/store/dailyChallengeReducer';
import { colorForScore, getBannerState } from './bannerState';

test.each<[DailySessionStatus, number, boolean, string]>([
  ['idle', 0, false, 'ready'],
  ['idle', 0, true, 'completed'],
  ['tapping', 2, false, 'in-progress'],
  ['revealing', 2, false, 'in-progress'],
  ['revealing', 4, false, 'awaiting-submit'],
  ['submit-error', 4, false, 'awaiting-submit'],
  ['submitted-prior', 0, false, 'completed'],
])('%s at question %i (known result: %s) is %s', (sessionStatus, currentQuestionIdx, isKnown, state) => {
  const todayHistory = isKnown ? { score: 1, rank: null, msTotal: 1 } : null;
  expect(getBannerState({ sessionStatus, currentQuestionIdx, todayHistory })).toBe(state);
});

test.each([
  [0, '#ff8c5a'],
  [2000, '#ffd539'],
  [3000, '#c2d935'],
  [4800, '#179e4a'],
])('%i points are %s', (score, color) => expect(colorForScore(score)).toBe(color));
