import { expect, test } from 'vitest';
import { buildBaseCriteria, usableCriteria } from '@/data/criteria/baseCriteria';
import { createMatchingContext, matchingSet, parseSpec } from '@/data/criteria/matching';
import { DATA_LANGUAGE_CODES } from '@/data/static/schemas';
import { buildLinkCriteria } from '@/features/theLink/linkCriteria';
import { locations, readProperties, readShapes, tilesOf } from './world';

// The facts about countries that Match Point and The Link ask for.

const context = createMatchingContext();
const criteria = usableCriteria({ minCount: 0 });
const sets = new Map(criteria.map((criterion) => [criterion.id, matchingSet(criterion, context)]));

test('each country that takes part is a place on the map under the same code', () => {
  const drawn = new Set(readProperties('countries', 'countries', 5).map((shape) => shape.ADM0_A3));
  const places = new Set(locations.flatMap((location) => location.getAdm0A3s()));
  const codes = context.eligible.map(({ iso3 }) => iso3);
  expect(codes.length).toBe(197);
  expect(codes.filter((code) => !drawn.has(code) || !places.has(code))).toEqual([]);
});

test('criteria know how many countries fulfil them', () => {
  const wrong = criteria.filter(
    ({ id, qualifyingCount }) => !qualifyingCount || sets.get(id)?.size !== qualifyingCount,
  );
  expect(wrong.map(({ id }) => id)).toEqual([]);
});

test('no country is near a limit, which it could pass any day', () => {
  const near = criteria.flatMap((criterion) => {
    const { kind, metric, value } = parseSpec(criterion);
    if (kind !== 'threshold') return [];
    return context.eligible.filter(
      (country) => Math.abs(Number(country[metric as 'area']) / Number(value) - 1) <= 0.1,
    );
  });
  expect(near).toEqual([]);
});

test.each(DATA_LANGUAGE_CODES)(
  'every criterion has a text of its own in "%s", short enough for a button',
  (code) => {
    const texts = criteria.map((criterion) => criterion[`label_${code}`] ?? '');
    expect(texts.filter((text, i) => !text || text.length > 58 || texts.indexOf(text) !== i)).toEqual([]);
  },
);

test('there is enough of everything that rounds are made of', () => {
  const base = buildBaseCriteria('en').filter(({ matchSet }) => matchSet.size >= 5);
  expect(base.filter(({ visible }) => visible).length).toBeGreaterThanOrEqual(15);
  expect(base.filter(({ visible }) => !visible).length).toBeGreaterThanOrEqual(50);
  // If another set contains all countries of a set, that one links them too, so the smaller set is never the only
  // answer.
  const { stored } = buildLinkCriteria('en');
  const alone = stored.filter(
    ({ id, matchSet }) =>
      !stored.some((other) => other.id !== id && [...matchSet].every((code) => other.matchSet.has(code))),
  );
  expect(alone.length).toBeGreaterThanOrEqual(60);
});

/** The outermost latitudes and longitudes of each country, by code. Overseas parts have codes of their own. */
const reach = new Map<string, { north: number; south: number; east: number; west: number }>();
const ZOOM = 5;
for (const address of tilesOf('countries', ZOOM)) {
  const [, column, row] = address.split('/').map(Number);
  for (const { properties, rings } of readShapes('countries', address)) {
    if (properties.GU_A3 !== properties.ADM0_A3) continue;
    const known = reach.get(String(properties.ADM0_A3)) ?? { north: -90, south: 90, east: -180, west: 180 };
    for (const { x, y } of rings.flat()) {
      const lng = ((column + x / 4096) / 2 ** ZOOM) * 360 - 180;
      const lat = (Math.atan(Math.sinh(Math.PI * (1 - (2 * (row + y / 4096)) / 2 ** ZOOM))) * 180) / Math.PI;
      known.north = Math.max(known.north, lat);
      known.south = Math.min(known.south, lat);
      known.east = Math.max(known.east, lng);
      known.west = Math.min(known.west, lng);
    }
    reach.set(String(properties.ADM0_A3), known);
  }
}
type Reach = { north: number; south: number; east: number; west: number };

test.each<[string, string[], (reach: Reach) => boolean]>([
  // The line misses all islands of Equatorial Guinea; the islet of São Tomé that it crosses isn't drawn.
  ['equator', ['GNQ', 'NOR', 'STP'], ({ north, south }) => north > 0 && south < 0],
  ['southern-hemisphere', [], ({ north }) => north < 0],
  // Norway owns an island in the far south, New Zealand others in the far north.
  ['tropic-of-capricorn', ['NOR', 'NZL'], ({ north, south }) => north > -23.436 && south < -23.436],
  ['greenwich', ['FJI', 'KIR', 'NLD', 'NOR', 'NZL', 'RUS', 'USA'], ({ east, west }) => west < 0 && east > 0],
])('the outlines agree with the facts about "%s", save for islands: %j', (id, exceptions, fits) => {
  const facts = sets.get(id) ?? new Set();
  const codes = context.eligible.map(({ iso3 }) => iso3);
  const outlined = new Set(
    codes.filter((code) => fits(reach.get(code) ?? { north: 0, south: 0, east: 0, west: 0 })),
  );
  expect(codes.filter((code) => facts.has(code) !== outlined.has(code))).toEqual(exceptions);
});
