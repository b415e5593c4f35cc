import { expect, test } from 'vitest';
import { areasOfFilter } from './countryAreas';
import type { MapFilter } from './getFilterForLocations';

test.each<[string, MapFilter | null, string[]]>([
  ['nothing', null, []],
  ['a country', ['any', ['any', ['==', 'ADM0_A3', 'ITA']]], ['ITA']],
  [
    'a country of several codes',
    ['any', ['any', ['==', 'ADM0_A3', 'CYP'], ['==', 'ADM0_A3', 'CYN']]],
    ['CYP', 'CYN'],
  ],
  ['a part of a country', ['any', ['all', ['==', 'ADM0_A3', 'FRA'], ['==', 'GU_A3', 'GUF']]], ['GUF']],
  [
    'a country with all its parts',
    ['any', ['==', 'ADM0_A3', 'FRA']],
    ['FRA', 'GUF', 'MTQ', 'GLP', 'REU', 'MYT'],
  ],
])('finds the areas that a filter matches: %s', (_, filter, areas) => {
  expect(areasOfFilter(filter)).toEqual(areas);
});
