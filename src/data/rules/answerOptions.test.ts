import { expect, test } from 'vitest';
import { chooseAnswerOptions, type OptionKind } from './answerOptions';

const at = (...kilometres: number[]) => kilometres.map((km) => ({ distance: km * 1000 }));
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, n) => from + n);
const lastFirst = <T>(list: readonly T[]) => list.toReversed();

test.each<[string, OptionKind, number[], number[]]>([
  [
    'a choice: three of the six nearest beyond 50 km',
    'choice',
    [30, 90, 80, 70, 60, 51, 100, 110],
    [100, 90, 80],
  ],
  ['too few beyond 50 km: those beyond 25 km', 'choice', [25, 26, 30, 60, 70], [70, 60, 30]],
  ['pins: nine of all beyond 50 km', 'pins', [50, ...range(51, 60)], range(52, 60).toReversed()],
  ['expert pins: the 29 nearest', 'expertPins', range(51, 100), range(51, 79).toReversed()],
  ['a lonely place: as many as there are', 'choice', [10, 40], [40]],
])('%s', (_, kind, distances, chosen) => {
  expect(chooseAnswerOptions(at(...distances), kind, lastFirst)).toEqual(at(...chosen));
});
