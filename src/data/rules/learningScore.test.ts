import { expect, test } from 'vitest';
import { nextCombinedScore, nextReviewState, type ReviewState } from './learningScore';

test.each([
  [null, true, 12],
  [-1, false, 10],
  [0, true, 12],
  [12, true, 13],
  [12, false, 11],
  [24, true, 24],
  [1, false, 1],
])('a score of %s answered right: %s becomes %i', (score, right, next) => {
  expect(nextCombinedScore(score, right)).toBe(next);
});

const untouched: ReviewState = { repetitions: 0, quality: 3, easeFactor: 2.5, interval: 0 };

test.each([
  { answers: '++++++++', quality: [4, 5, 5, 5, 5, 5, 5, 5], days: [1, 6, 17, 48, 140, 420, 1260, 3650] },
  { answers: '-+++', quality: [2, 3, 4, 5], days: [1, 6, 15, 37] },
  { answers: '+++---+', quality: [4, 5, 5, 4, 3, 2, 3], days: [1, 6, 17, 46, 118, 1, 6] },
])('answers $answers bring a location back after $days days', ({ answers, quality, days }) => {
  let state = untouched;
  const states = [...answers].map((answer) => {
    // The database keeps the ease factor as a 32-bit number.
    state = nextReviewState({ ...state, easeFactor: Math.fround(state.easeFactor) }, answer === '+');
    return state;
  });
  expect(states.map((next) => next.quality)).toEqual(quality);
  expect(states.map((next) => next.interval)).toEqual(days);
});

test('stored nonsense and an ease factor below its limit are mended', () => {
  const nothing = {
    repetitions: Number.NaN,
    quality: Number.NaN,
    easeFactor: Number.NaN,
    interval: Number.NaN,
  };
  expect(nextReviewState(nothing, true)).toEqual(nextReviewState(untouched, true));
  expect(nextReviewState({ ...untouched, easeFactor: 1.1, quality: 5 }, true).easeFactor).toBe(1.3);
});
