import { expect, test } from 'vitest';
import type { SliceAction } from '@/store/defineSlice';
import { type MatchPointQuestion, matchPoint, matchPointActions } from './matchPointReducer';
import { pointsForCorrect, targetForRound, timeBonus } from './matchPointRules';

const question: MatchPointQuestion = {
  type: 'single',
  matchIds: ['CHE', 'AUT', 'LIE', 'ITA', 'FRA'],
  clauses: [{ label: 'In the Alps', negated: false }],
  category: 'generic',
  timerSeconds: null,
};
const start = matchPoint(undefined, matchPointActions.runStarted(question));
const play = (state: typeof start, ...actions: SliceAction[]) => actions.reduce(matchPoint, state);
const right = matchPointActions.correctTap('CHE', 100);
const wrong = matchPointActions.wrongTap('PRT');

test.each([
  ['single', [100, 125, 150]],
  ['timed', [125, 155, 190]],
  ['compound', [150, 190, 225]],
  ['exclusion', [175, 220, 265]],
] as const)('points of a "%s" round rise at streaks of 5 and 10', (type, points) => {
  expect([4, 9, 10].map((streak) => pointsForCorrect(streak, type))).toEqual(points);
});

test('rounds ask for more countries up to five', () => {
  expect([0, 1, 2, 3, 4, 5, 100].map(targetForRound)).toEqual([3, 3, 3, 4, 4, 5, 5]);
  expect([-2, 6.5, 7].map(timeBonus)).toEqual([0, 175, 175]);
});

test('the fifteenth right tap in a row gives a life, or points when lives are full', () => {
  const before = { ...start, streak: 14, score: 1000 };
  expect(play({ ...before, livesRemaining: 3 }, right)).toMatchObject({ livesRemaining: 4, score: 1100 });
  expect(play(before, right)).toMatchObject({ livesRemaining: 5, score: 1350, foundIds: ['CHE'] });
});

test('a wrong tap costs a life and the streak; in a speed round it only marks the country', () => {
  const before = { ...start, streak: 4, wrongIds: ['PRT'] };
  expect(play(before, wrong)).toMatchObject({
    livesRemaining: 4,
    streak: 0,
    mistakesThisRound: 1,
    wrongIds: ['PRT'],
  });
  expect(play(start, matchPointActions.timedWrongTap('PRT'))).toEqual({
    ...start,
    wrongIds: ['PRT'],
  });
});

test('the clock stops at nought', () => {
  const tick = matchPointActions.timerTick();
  expect(play({ ...start, timeRemaining: 1 }, tick, tick).timeRemaining).toBe(0);
  expect(play(start, tick).timeRemaining).toBe(0);
});

test('lives, streak and score go on from round to round, and nothing into the next run', () => {
  const revealed = play(start, right, wrong, right, matchPointActions.roundReveal(true));
  expect(revealed).toMatchObject({ status: 'reveal', roundsCleared: 1 });
  const timed = { ...question, type: 'timed' as const, timerSeconds: 14 };
  const second = play(revealed, matchPointActions.nextRound(timed, 250));
  expect(second).toMatchObject({
    status: 'running',
    roundIndex: 2,
    timeRemaining: 14,
    livesRemaining: 4,
    streak: 1,
    score: 450,
    foundIds: [],
    wrongIds: [],
    mistakesThisRound: 0,
  });
  const result = { roundsCleared: 1, score: 450, bestScore: 450, newBest: true };
  const again = play(second, matchPointActions.runDecided(result), matchPointActions.runStarted(question));
  expect(again).toEqual(start);
});
