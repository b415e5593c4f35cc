import { featureFilter } from '@maplibre/maplibre-gl-style-spec';
import { expect, test } from 'vitest';
import { staticClasses } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { openDatabase } from '@/platform/database';
import { getFilterForLocations } from './getFilterForLocations';

const COUNTRIES = { categoryType: 'countries' };
const US_STATES = { categoryType: 'states', mapTypeString: 'usa', isoType: 'postal' };
const MOUNTAINS = { categoryType: 'mountains' };

type Properties = Record<string, string>;

test.each<
  [
    string,
    Partial<QVStaticCategory>,
    Partial<QVStaticLocation>[],
    matches: Properties[],
    leavesOut: Properties[],
  ]
>([
  [
    'countries by all their codes',
    COUNTRIES,
    [{ adm0_a3: 'FRA', alt_adm0_a3: 'GUF,REU' }, { adm0_a3: 'ITA' }],
    [{ ADM0_A3: 'FRA' }, { ADM0_A3: 'REU' }, { ADM0_A3: 'ITA' }],
    [{ ADM0_A3: 'ESP' }],
  ],
  [
    'a part of a country without the rest of it',
    COUNTRIES,
    [{ adm0_a3: 'GBR', gu_a3: 'WLS' }],
    [{ ADM0_A3: 'GBR', GU_A3: 'WLS' }],
    [{ ADM0_A3: 'GBR', GU_A3: 'SCT' }],
  ],
  [
    'states of one country only',
    US_STATES,
    [{ iso: 'WA', alt_iso: 'US-WA' }],
    [
      { postal: 'WA', adm0_a3: 'USA' },
      { postal: 'US-WA', adm0_a3: 'USA' },
    ],
    [
      { postal: 'WA', adm0_a3: 'AUS' },
      { postal: 'OR', adm0_a3: 'USA' },
    ],
  ],
  [
    'mountains, as far as they are known',
    MOUNTAINS,
    [{ wikidataId: 'Q1286' }, {}],
    [{ wikidataid: 'Q1286' }],
    [{ wikidataid: 'Q5469' }, {}],
  ],
])('finds %s', async (_, categoryValues, places, matches, leavesOut) => {
  const filter = await makeFilter(categoryValues, places);
  const { filter: test } = featureFilter(filter as Parameters<typeof featureFilter>[0], 'layers[0].filter');
  const isMatched = (properties: Properties) => test({ zoom: 0 }, { type: 3, properties, geometry: [] });
  expect(matches.map(isMatched)).toEqual(matches.map(() => true));
  expect(leavesOut.map(isMatched)).toEqual(leavesOut.map(() => false));
});

test.each([
  ['places, which have no areas', { categoryType: 'capitals' }, [{ adm0_a3: 'FRA' }]],
  ['states on a map of the world', { ...US_STATES, mapTypeString: 'world' }, [{ iso: 'WA' }]],
  ['a mountain without its number', MOUNTAINS, [{}]],
  ['nothing', COUNTRIES, []],
])('there is no filter for %s', async (_, category, places) => {
  expect(await makeFilter(category, places)).toBeNull();
});

async function makeFilter(category: Partial<QVStaticCategory>, places: readonly Partial<QVStaticLocation>[]) {
  const database = await openDatabase({ classes: staticClasses(), schemaVersion: 1 });
  return database.write(() =>
    getFilterForLocations(
      database.create(QVStaticCategory, { uuid: 'category', mapTypeString: 'world', ...category }),
      places.map((values, i) => database.create(QVStaticLocation, { uuid: `place-${i}`, ...values })),
    ),
  );
}
