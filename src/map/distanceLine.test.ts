import { expect, test } from 'vitest';
import { getDistanceLine } from './distanceLine';

test.each([
  [10, 20, [10, 20]],
  [170, -175, [170, 185]],
  [-170, 175, [190, 175]],
])('from %i to %i degrees the line takes the short way', (place, answer, expected) => {
  const line = getDistanceLine({ longitude: place, latitude: 1 }, { longitude: answer, latitude: 2 });
  expect(line.geometry.coordinates.map(([longitude]) => longitude)).toEqual(expected);
});
