import { expect, test } from 'vitest';
import { chooseLearnBatch, type LearnCandidate } from './learnBatch';

const ROUND_START = 1000;
const asStored = <T>(list: readonly T[]) => [...list];

function learnt(
  id: string,
  combinedScore: number,
  lastPlayed = 1,
  lastResultStatus = 'right',
): LearnCandidate {
  return { id, record: { combinedRepetitions: 3, combinedScore, lastResultStatus, lastPlayed } };
}
const many = (prefix: string, count: number, make: (id: string, n: number) => LearnCandidate) =>
  Array.from({ length: count }, (_, n) => make(`${prefix}${n + 1}`, n + 1));

function batch(pool: LearnCandidate[], balance = 10): string[] {
  return chooseLearnBatch(pool, { roundStart: ROUND_START, balance, shuffle: asStored });
}

test('everything new or last answered wrong comes first, and nothing else', () => {
  const onlyPlayed = {
    combinedRepetitions: 0,
    combinedScore: -1,
    lastResultStatus: null,
    lastPlayed: 9,
  };
  const pool = [
    learnt('known', 15),
    { id: 'new', record: null },
    learnt('close', 15, 1, 'close'),
    { id: 'only played', record: onlyPlayed },
    learnt('mastered', 24),
  ];
  expect(batch(pool)).toEqual(['new', 'close', 'only played']);
});

test('then up to ten that this round has not asked yet, the longest ago first', () => {
  const waiting = many('w', 12, (id, n) => learnt(id, 15, 500 - n));
  const asked = many('a', 4, (id) => learnt(id, 15, ROUND_START + 5));
  expect(batch([...asked, ...waiting])).toEqual([
    'w12',
    'w11',
    'w10',
    'w9',
    'w8',
    'w7',
    'w6',
    'w5',
    'w4',
    'w3',
  ]);
});

test.each([
  { balance: 10, mixedIn: 4, mastered: 4 },
  { balance: 3, mixedIn: 3, mastered: 10 },
  { balance: 0, mixedIn: 0, mastered: 10 },
])('then repetitions with $mixedIn of $mastered mastered ones at a balance of $balance', (row) => {
  const asked = many('a', 8, (id, n) => learnt(id, 15, ROUND_START + n));
  const mastered = many('m', row.mastered, (id, n) => learnt(id, 24, n));
  const chosen = batch([...mastered, ...asked], row.balance);
  expect(chosen.filter((id) => id.startsWith('a'))).toHaveLength(8);
  expect(chosen.filter((id) => id.startsWith('m'))).toEqual(
    mastered.slice(0, row.mixedIn).map(({ id }) => id),
  );
});

test('a mastered pool gives ten of the twenty asked longest ago; an empty one nothing', () => {
  const mastered = many('m', 30, (id, n) => learnt(id, 24, n));
  const backwards = <T>(list: readonly T[]) => list.toReversed();
  const chosen = chooseLearnBatch(mastered, {
    roundStart: 0,
    balance: 0,
    shuffle: backwards,
  });
  expect(chosen).toEqual(mastered.slice(10, 20).map(({ id }) => id));
  expect(batch([])).toEqual([]);
});
