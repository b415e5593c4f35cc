import { expect, test } from 'vitest';
import { buildSession } from './reviewSession';

test('reviews are grouped by category, the longest due first', () => {
  const due = (uuid: string, categoryId: string, repetitionTimestamp: number) => ({
    uuid,
    categoryId,
    repetitionTimestamp,
  });
  const session = buildSession([
    due('b', 'B', 50),
    due('a', 'A', 30),
    due('b2', 'B', 10),
    due('a2', 'A', 30),
  ]);
  expect(session.map(({ categoryId, tasks }) => [categoryId, ...tasks.map(({ uuid }) => uuid)])).toEqual([
    ['B', 'b2', 'b'],
    ['A', 'a', 'a2'],
  ]);
});
