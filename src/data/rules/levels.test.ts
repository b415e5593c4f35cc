import { expect, test } from 'vitest';
import { levelBounds, levelOfLocation, levelSizes } from './levels';

test.each([
  [0, []],
  [4, [4]],
  [8, [8]],
  [10, [5, 5]],
  [12, [5, 7]],
  [20, [5, 6, 9]],
  [40, [5, 6, 7, 8, 9, 5]],
  [49, [5, 6, 7, 8, 9, 14]],
  [50, [5, 6, 7, 8, 9, 10, 5]],
  [196, [5, 6, 7, 8, 9, ...Array(15).fill(10), 11]],
])('%i locations make levels of %j', (count, sizes) => {
  expect(levelSizes(count)).toEqual(sizes);
});

test('a level knows its part of the ranking, and a location its level', () => {
  const sizes = levelSizes(12);
  expect(levelBounds(sizes, 1)).toEqual({ start: 0, end: 5 });
  expect(levelBounds(sizes, 2)).toEqual({ start: 5, end: 12 });
  expect(levelBounds(sizes, 3)).toEqual({ start: 12, end: 12 });
  expect([1, 5, 6, 12, 13].map((n) => levelOfLocation(sizes, n))).toEqual([1, 1, 2, 2, 3]);
});
