import { expect, test } from 'vitest';
import { reducer, theLinkActions } from './theLinkReducer';
import { pointsForCorrect, speedBonus } from './theLinkRules';

const question = {
  clueIso3: ['CHE', 'AUT', 'LIE'],
  options: ['alps', 'danube', 'rhine', 'euro'].map((id) => ({ id, title: id })),
  correctId: 'alps',
};
const start = reducer(undefined, theLinkActions.runStarted(question));
const right = theLinkActions.optionGuessed({ pickedId: 'alps', correct: true, points: 150 });
const wrong = theLinkActions.optionGuessed({ pickedId: 'euro', correct: false, points: 150 });

test('points rise with the streak', () => {
  expect([0, 2, 3, 5, 6, 20].map(pointsForCorrect)).toEqual([100, 100, 125, 125, 150, 150]);
});

test('a quick answer earns a bonus', () => {
  const times = [0, 3000, 3600, 4000, 5000, 6000, 9000, 10_000, 14_400, 14_401, 60_000];
  expect(times.map(speedBonus)).toEqual([50, 50, 50, 45, 40, 40, 25, 20, 5, 0, 0]);
  expect([Number.POSITIVE_INFINITY, Number.NaN].map(speedBonus)).toEqual([0, 0]);
});

test('every seventh right answer in a row gives a life, or points when lives are full', () => {
  const after = (streak: number, lives: number) => reducer({ ...start, streak, lives }, right);
  expect(after(6, 2)).toMatchObject({ lives: 3, score: 150 });
  expect(after(13, 3)).toMatchObject({ lives: 3, score: 400, scored: [{ correct: true, points: 150 }] });
  expect(after(7, 2)).toMatchObject({ lives: 2, score: 150 });
});

test('a wrong answer costs a life and the streak, and shows the right one', () => {
  expect(reducer({ ...start, streak: 5, lives: 1 }, wrong)).toMatchObject({
    status: 'running',
    lives: 0,
    streak: 0,
    score: 0,
    pending: 'euro',
    reveal: { correct: false, correctId: 'alps', pickedId: 'euro' },
    scored: [{ correct: false, points: 0 }],
  });
});

test('a new round opens its question; an ended run keeps its last clues; a new run starts from nothing', () => {
  const second = { ...question, clueIso3: ['FRA', 'DEU', 'NLD'], correctId: 'rhine' };
  const open = reducer(reducer(start, right), theLinkActions.nextRound(second));
  expect(open).toMatchObject({ reveal: null, pending: null, correctId: 'rhine', score: 150, streak: 1 });
  const ended = reducer(open, theLinkActions.runEnded());
  expect(ended).toEqual({ ...open, status: 'ended' });
  expect(reducer(ended, theLinkActions.runStarted(question))).toEqual(start);
});
