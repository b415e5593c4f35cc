import { afterEach, beforeEach, expect, test } from 'vitest';
import { random, resetClock, setRandom } from '@/platform/clock';
import { buildFamilyVariants, gridThresholds, isFamilyCriterion, type LinkCriterion } from './linkCriteria';
import {
  buildLinkRound,
  linkDifficulty,
  resolveClueCount,
  selectLinkRound,
  targetDifficulty,
} from './linkRounds';

beforeEach(() => setRandom(1));
afterEach(resetClock);

/** Letters represent countries. */
const criterion = (id: string, letters: string, family = id): LinkCriterion => ({
  id,
  label: id,
  matchSet: new Set(letters),
  matchCount: letters.length,
  isFact: false,
  family,
});

const values = (count: number, unit = 1) =>
  Array.from({ length: count }, (_, i) => ({ iso3: String(i), value: (i + 1) * unit }));

test('thresholds are round numbers within the values', () => {
  expect(gridThresholds(3, 120)).toEqual([5, 10, 20, 50, 100]);
  expect(gridThresholds(3, 120, 20)).toEqual([20, 50, 100]);
  expect(gridThresholds(3, 1200, undefined, 100)).toEqual([100, 200, 500, 1000]);
});

test('numbers link 8 to 45 countries, above or below', () => {
  const population = {
    family: 'population',
    source: { metric: 'population' as const },
    labels: { over: 'the_link_num_population_min', under: 'the_link_num_population_max' } as const,
    unit: 1e6,
    gridFloor: 1e6,
  };
  const variants = buildFamilyVariants(population, values(60, 1e6));
  expect(variants.map(({ label, matchCount }) => `${label}: ${matchCount}`)).toEqual([
    'Population over 20 million: 38',
    'Population under 10 million: 8',
    'Population under 20 million: 17',
    'Population under 50 million: 44',
  ]);
  expect(variants[0].id).toBe('num:population:over:20000000');
  expect(buildFamilyVariants(population, [])).toEqual([]);
});

test('of many thresholds four remain, far apart', () => {
  const area = {
    family: 'area',
    source: { metric: 'area' as const },
    labels: { over: 'the_link_num_area_min' } as const,
    unit: 1,
  };
  const powers = Array.from({ length: 46 }, (_, i) => ({ iso3: String(i), value: 10 ** (i / 6) }));
  const sizes = buildFamilyVariants(area, powers).map(({ matchCount }) => matchCount);
  expect(sizes).toEqual([9, 17, 27, 45]);
});

test.each([
  [{ specJson: '{}', factKey: 'gdpTotal' }, true],
  [{ specJson: '{"kind":"threshold","metric":"area"}', factKey: null }, true],
  [{ specJson: '{"kind":"compound","all":[{"metric":"area"}]}', factKey: null }, false],
  [{ specJson: '{', factKey: null }, false],
])('%j gives way to generated numbers: %s', (stored, gives) => expect(isFamilyCriterion(stored)).toBe(gives));

test('clues fit one criterion only, the right one of four options', () => {
  const criteria = [
    criterion('target', 'abcdef'),
    criterion('near', 'abcdxy'),
    criterion('some', 'axyz'),
    criterion('none', 'xyz'),
  ];
  for (let i = 0; i < 50; i++) {
    const round = buildLinkRound({ criteria, k: 5, target: criteria[0], nearMissCount: 1 });
    expect(round?.correctId).toBe('target');
    expect(round?.options.map(({ id }) => id).sort()).toEqual(['near', 'none', 'some', 'target']);
    expect(round?.clueIso3.length).toBe(5);
    expect(round?.meta.nearMissCount).toBe(1);
  }
});

test('a country near a threshold is never shown beside that option', () => {
  const rich = { ...criterion('rich', 'abcx'), unclear: new Set('d') };
  const rice = criterion('rice', 'abcd');
  const others = ['x', 'y', 'z'].map((letter) => criterion(letter, letter));
  for (let i = 0; i < 50; i++) {
    const round = buildLinkRound({ criteria: [rich, rice, ...others], k: 4, target: rice });
    expect(round?.options.map(({ id }) => id).sort()).toEqual(['rice', 'x', 'y', 'z']);
  }
});

test('no round without a single explanation or without four options', () => {
  const others = [criterion('a', 'xy'), criterion('b', 'yz')];
  const inner = criterion('inner', 'abc');
  expect(
    buildLinkRound({ criteria: [inner, criterion('outer', 'abcde'), ...others], k: 3, target: inner }),
  ).toBeNull();
  expect(buildLinkRound({ criteria: [inner, ...others], k: 3 })).toBeNull();
  expect(buildLinkRound({ criteria: [inner, ...others, criterion('c', 'z')], k: 3 })).not.toBeNull();
  expect(buildLinkRound({ criteria: [inner, ...others, criterion('c', 'z')], k: 4 })).toBeNull();
});

test('difficulty', () => {
  const meta = { targetId: '', targetFamily: '', targetMatchCount: 10, isFact: false, nearMissCount: 1 };
  expect(linkDifficulty(meta, 4)).toBeCloseTo(0.574, 3);
  expect(linkDifficulty({ ...meta, targetMatchCount: 45, isFact: true, nearMissCount: 3 }, 3)).toBeCloseTo(
    0.679,
    3,
  );
  expect([1, 2, 10, 17, 40].map((index) => Number(targetDifficulty(index).toFixed(2)))).toEqual([
    0.05, 0.11, 0.59, 1, 1,
  ]);
  expect([resolveClueCount('full', 20), resolveClueCount('full', 30), resolveClueCount(5, 3)]).toEqual([
    20, 6, 3,
  ]);
});

test('a run asks for each family once, as long as there are others', () => {
  const criteria = ['abcd', 'efgh', 'ijkl', 'mnop', 'qrst'].map((letters) => criterion(letters, letters));
  const ask = (used: string[]) =>
    selectLinkRound({
      criteria,
      roundIndex: 1,
      usedFamilies: new Set(used),
      recentFamilies: new Set(),
      rng: random,
    })?.meta.targetFamily;
  expect(ask(['abcd', 'efgh', 'ijkl', 'mnop'])).toBe('qrst');
  expect(ask(criteria.map(({ id }) => id))).toBeDefined();
});

test('a run goes on when the unused families give no round, without the latest one', () => {
  const asked = ['abcd', 'efgh', 'ijkl', 'mnop'].map((letters) => criterion(letters, letters));
  // Two criteria with the same countries never have a single explanation.
  const twins = ['first', 'second'].map((id) => criterion(id, 'wxyz'));
  for (let i = 0; i < 20; i++) {
    const round = selectLinkRound({
      criteria: [...asked, ...twins],
      roundIndex: 5,
      usedFamilies: new Set(asked.map(({ family }) => family)),
      recentFamilies: new Set(['abcd']),
    });
    expect(['efgh', 'ijkl', 'mnop']).toContain(round?.correctId);
  }
});
