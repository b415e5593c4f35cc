import { expect, test } from 'vitest';
import { buildSession, rebucketAfterRemoval, type SessionTask } from './reviewSession';

const due = (
  uuid: string,
  repetitionTimestamp: number,
  lastCategoryId: string | null = null,
): SessionTask => ({
  uuid,
  locationId: uuid,
  repetitionTimestamp,
  lastCategoryId,
});
const membership = { inAB: ['A', 'B'], alsoAB: ['A', 'B'], inB: ['B'], inMuted: ['C'], inAC: ['C', 'A'] };
const names = (buckets: ReturnType<typeof buildSession>) =>
  buckets.map(({ categoryId, tasks }) => [categoryId, ...tasks.map((task) => task.uuid)]);

test('reviews go to the category last played, else to the one played most recently', () => {
  const tasks = [
    due('inAB', 50, 'B'),
    due('alsoAB', 40),
    due('inB', 10),
    due('inMuted', 1),
    due('inAC', 30, 'C'),
  ];
  const categories = { activeCategoryIds: ['A', 'B'], membership };
  expect(names(buildSession({ tasks, ...categories, lastPlayed: { A: 9, B: 3 } }))).toEqual([
    ['B', 'inB', 'inAB'],
    ['A', 'inAC', 'alsoAB'],
  ]);
  const tie = buildSession({ tasks: [due('alsoAB', 1)], ...categories, lastPlayed: {} });
  expect(names(tie)).toEqual([['A', 'alsoAB']]);
});

test('the reviews of a removed category move or go', () => {
  const groups = [
    { categoryId: 'B', tasks: [due('inAB', 0, 'B'), due('inB', 0)] },
    { categoryId: 'A', tasks: [due('alsoAB', 0)] },
  ];
  const rest = { activeCategoryIds: ['A'], membership, lastPlayed: {} };
  expect(names(rebucketAfterRemoval({ groups, removedCategoryId: 'B', ...rest }))).toEqual([
    ['A', 'alsoAB', 'inAB'],
  ]);
  expect(rebucketAfterRemoval({ groups, removedCategoryId: 'C', ...rest })).toEqual(groups);
});
