import { expect, test } from 'vitest';
import { ResultStatus } from '@/core/enumerations';
import { placeNames, type StandingName } from './placeNames';

const { RIGHT, WRONG, DISTANCE } = ResultStatus;

const at = (x: number, y: number, more: Partial<StandingName> = {}): StandingName => ({
  x,
  y,
  width: 64,
  height: 30,
  resultStatus: RIGHT,
  ...more,
});

test.each<[string, StandingName[], (number | null)[]]>([
  ['names with room stay as they are', [at(100, 100), at(100, 133), at(170, 100)], [0, 0, 0]],
  ['neighbours move apart', [at(100, 100), at(155, 100)], [0, 20]],
  ['none is cut at the edge', [at(20, 100), at(395, 200)], [20, null]],
  [
    'of two in one place the worse answer keeps its name',
    [at(100, 100), at(102, 101, { resultStatus: WRONG })],
    [null, 0],
  ],
  [
    'of two misses the one farther off',
    [
      at(100, 100, { resultStatus: DISTANCE, distance: 2000 }),
      at(102, 101, { resultStatus: DISTANCE, distance: 90_000 }),
    ],
    [null, 0],
  ],
])('%s', (_, names, shifts) => {
  expect(placeNames(names, 400)).toEqual(shifts);
});
