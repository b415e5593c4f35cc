import { beforeEach, expect, test } from 'vitest';
import type { BaseCriterion } from '@/data/criteria/baseCriteria';
import { random, resetClock, setRandom } from '@/platform/clock';
import { buildCompound, buildExclusion, buildSingle, buildTimed, roundSignature } from './roundBuilders';
import { roundDifficulty, targetDifficulty } from './roundDifficulty';
import { selectRound } from './selectRound';
import { timerForRound } from './speedRounds';

/** Numbers represent countries. */
const criterion = (
  id: string,
  from: number,
  to: number,
  values: Partial<BaseCriterion> = {},
): BaseCriterion => ({
  id,
  label: id,
  matchSet: new Set(Array.from({ length: to - from + 1 }, (_, i) => String(from + i))),
  visible: false,
  category: 'generic',
  ...values,
});
const visible = { visible: true };

beforeEach(() => {
  setRandom(1);
  return resetClock;
});

test('single rounds ask what the map hides, speed rounds what it shows, both of five countries or more', () => {
  const hidden = criterion('hidden', 1, 5);
  const shown = criterion('shown', 1, 5, visible);
  const small = [criterion('small', 1, 4), criterion('small shown', 1, 4, visible)];
  expect(buildSingle([...small, shown], random)).toBeNull();
  expect(buildTimed([...small, hidden], random, 1)).toBeNull();
  expect(buildSingle([...small, shown, hidden], random)).toMatchObject({ criterionIds: ['hidden'] });
  expect(buildTimed([...small, shown, hidden], random, 3)).toMatchObject({
    criterionIds: ['shown'],
    timerSeconds: 18,
    timedPerTarget: 4.5,
  });
});

test.each<[string, BaseCriterion, BaseCriterion, boolean]>([
  ['five in common', criterion('a', 1, 10), criterion('b', 6, 20), true],
  ['four in common', criterion('a', 1, 10), criterion('b', 7, 20), false],
  ['one follows from the other', criterion('a', 1, 10), criterion('b', 1, 20), false],
  ['41 in common', criterion('a', 0, 41), criterion('b', 1, 60), false],
  ['the map shows one', criterion('a', 1, 10, visible), criterion('b', 6, 20), true],
  ['the map shows both', criterion('a', 1, 10, visible), criterion('b', 6, 20, visible), false],
])('two criteria at once: %s', (_, a, b, works) => {
  expect(Boolean(buildCompound([a, b], random))).toBe(works);
});

test.each<[string, BaseCriterion, BaseCriterion, number | undefined]>([
  ['three taken away', criterion('a', 1, 10, visible), criterion('b', 8, 10), 7],
  ['two taken away', criterion('a', 1, 10, visible), criterion('b', 9, 10), undefined],
  ['four left', criterion('a', 1, 10, visible), criterion('b', 5, 10), undefined],
  [
    'the map shows what is excluded',
    criterion('a', 1, 10, visible),
    criterion('b', 8, 20, visible),
    undefined,
  ],
])('one but not the other: %s', (_, a, b, left) => {
  const round = buildExclusion([a, b], random);
  expect(round?.matchIds.length).toBe(left);
  if (round) expect(round.clauses.map(({ negated }) => negated)).toEqual([false, true]);
});

test('difficulty follows from kind, size and subject, and rises with the rounds', () => {
  const rate = (values: Partial<Parameters<typeof roundDifficulty>[0]>, size: number) => {
    const round = buildSingle([criterion('a', 1, size)], random);
    return round && Number(roundDifficulty({ ...round, ...values }).toFixed(3));
  };
  expect(rate({ category: 'continent' }, 60)).toBe(0.047);
  expect(rate({ category: 'sport' }, 12)).toBe(0.372);
  expect(rate({ type: 'compound' }, 8)).toBe(0.701);
  expect(rate({ type: 'exclusion', category: 'wildlife' }, 5)).toBe(1);
  expect(rate({ type: 'timed', timedPerTarget: 4 }, 60)).toBe(0.54);
  expect([1, 10, 20, 25, 99].map((index) => Number(targetDifficulty(index).toFixed(2)))).toEqual([
    0.05, 0.41, 0.81, 1, 1,
  ]);
  expect(targetDifficulty(1, -0.07)).toBe(0.05);
  expect([1, 2, 5, 7, 11, 30].map((index) => timerForRound(index, index < 5 ? 3 : 5))).toEqual([
    15, 14, 20, 18, 13, 13,
  ]);
});

test('a used round never comes again, a recent one only without a better one', () => {
  const [a, b] = [criterion('a', 1, 60), criterion('b', 101, 150)];
  const [ofA, ofB] = [a, b].map(({ matchSet }) => roundSignature([...matchSet]));
  const choose = (used: string[], recent: string[] = []) =>
    selectRound({
      base: [a, b],
      roundIndex: 1,
      usedSignatures: new Set(used),
      recentSignatures: new Set(recent),
    })?.signature;
  expect(new Set(Array.from({ length: 40 }, () => choose([ofA])))).toEqual(new Set([ofB]));
  expect(choose([ofA, ofB])).toBeUndefined();
  expect(choose([], [ofA, ofB])).toBeDefined();
});

test('of two equally good rounds the one of another type wins', () => {
  // Their difficulties are 0.45 and 0.48, both far above the 0.17 of the fourth round.
  const base = [criterion('hidden', 1, 5, { category: 'sport' }), criterion('shown', 1, 20, visible)];
  const types = (previousType: 'single' | 'timed') =>
    selectRound({ base, roundIndex: 4, usedSignatures: new Set(), previousType, rng: () => 0.5 })?.type;
  expect([types('single'), types('timed')]).toEqual(['timed', 'single']);
});

test('races come from the third round on, however hard the other questions are, unless there are none', () => {
  const shown = criterion('shown', 1, 40, visible);
  const choose = (roundIndex: number, base: BaseCriterion[]) =>
    selectRound({ base, roundIndex, usedSignatures: new Set(), previousType: 'single', rng: () => 0.5 })
      ?.type;
  const hard = criterion('hidden', 1, 5, { category: 'sport' });
  expect([1, 2, 3].map((round) => choose(round, [hard, shown]))).toEqual(['single', 'single', 'timed']);
  expect(choose(1, [shown])).toBe('timed');
});

test('no question fits more than 60 countries', () => {
  const select = (last: number) =>
    selectRound({ base: [criterion('a', 1, last)], roundIndex: 1, usedSignatures: new Set() });
  expect(select(60)?.matchIds).toHaveLength(60);
  expect(select(61)).toBeNull();
});
