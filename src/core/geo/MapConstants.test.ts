/*
 * Pins down the answers of MapConstants: colours by area and by map version, tile sources and
 * layers, and the country field, icon, zoom bounds and states of a map type. The expected values
 * are literals, so a deliberate change of a colour or a list has to be repeated here.
 */
import { describe, expect, test } from 'vitest';
import { CategoryTypes, CustomLocationTypes, MapType, MapTypeMapping, MapVersion } from '../enumerations';
import { MapConstants } from './MapConstants';

const palette = MapConstants.COLORED_MAP_COLORS;

// An index of -1 gets the colour of index 0. Hill shading selects a different colour for the same
// area, and index 13 doesn't start over with the colour of index 0 in either mode.
test.each([
  [-1, false, '#F7977A'],
  [0, false, '#F7977A'],
  [12, false, '#A187BE'],
  [0, true, '#f57954'],
  [13, false, '#f68f70'],
  [13, true, '#f4714a'],
])('colours area %d (hill shading: %s) %s', (index, hillshade, color) => {
  expect(MapConstants.getColorForIndex(index, hillshade, palette)).toBe(color);
});

describe('map looks', () => {
  test('differ in land, water and lines', () => {
    expect(MapConstants.getDefaultMapColors(MapVersion.COLOR)).toMatchObject({
      WATER: '#A6D9FD',
      LAND: '#fef8ef',
      LAND_DIM: '#555555',
      LINE: '#ffffff',
    });
    expect(MapConstants.getDefaultMapColors(MapVersion.PLAIN)).toMatchObject({
      WATER: '#52b4fa',
      LAND: '#FCEACD',
      LAND_DIM: '#fef8ef',
      LINE: '#000000',
    });
    expect(MapConstants.getDefaultMapColors(MapVersion.RELIEF).LINE).toBe('');
  });

  test('can be changed by their reader without harm to the next one', () => {
    // Writes to the returned object itself. If the function handed out a shared one, the next call
    // would answer pink.
    MapConstants.getDefaultMapColors(MapVersion.PLAIN).LAND = 'pink';
    expect(MapConstants.getDefaultMapColors(MapVersion.PLAIN).LAND).toBe('#FCEACD');
  });
});

test('finds the tiles of areas, and none for points', () => {
  expect(MapConstants.getSourceForCategoryType(CategoryTypes.STATES)).toBe('states');
  expect(MapConstants.getSourceForCategoryType(CategoryTypes.CAPITALS)).toBeUndefined();
  expect(MapConstants.getCustomLayerForCustomType(CustomLocationTypes.BEZIRK)).toBe('aut_bezirke');
  expect(MapConstants.getCustomLayerForCustomType(CustomLocationTypes.AIRPORT)).toBeUndefined();
});

describe('map types', () => {
  test('find France by its geographic unit, other countries by their code', () => {
    expect(MapConstants.getCountryFieldForMapType(MapType.FRANCE)).toBe('GU_A3');
    expect(MapConstants.getGU_A3ForMapType(MapType.FRANCE)).toBe('FRA');
    expect(MapConstants.getCountryFieldForMapType(MapType.GERMANY)).toBe('ADM0_A3');
    expect(MapConstants.getGU_A3ForMapType(MapType.GERMANY)).toBe('');
    // England goes by the code gb. A continent has no icon, so callers must expect undefined.
    expect(MapConstants.getIconForMapType(MapType.ENGLAND)).toBe('gb');
    expect(MapConstants.getIconForMapType(MapType.EUROPE)).toBeUndefined();
  });

  test('have zoom bounds with room inside', () => {
    for (const mapType of Object.values(MapTypeMapping)) {
      const bounds = mapType === undefined ? undefined : MapConstants.getZoomBoundsForMapType(mapType);
      // Missing bounds fail too, because undefined isn't a number that can be greater than NaN.
      expect(bounds?.ne.latitude).toBeGreaterThan(bounds?.sw.latitude ?? Number.NaN);
      // Of the three forms that CoordinateBounds allows across the antimeridian, only the
      // unwrapped one passes: west 170, east 190. The crossing form (sw 190, ne 170) and the
      // wrapped one (west 170, east -170) both fail.
      expect(bounds?.ne.longitude).toBeGreaterThan(bounds?.sw.longitude ?? Number.NaN);
    }
  });

  // Checks the first and the last id of each list. The map tiles decide those in between.
  test.each([
    ['usa', 50, 'MA', 'AK'],
    ['mexico', 33, '', 'YU'],
    ['italy', 20, 'IT-45', 'IT-34'],
    ['japan', 10, '', 'JPN-OKN'],
    ['uk', 16, 'South Western', 'West Midlands'],
    ['austria', 9, 'VO', 'WI'],
    ['france', 96, 'FRA-5262', 'FRA-5357'],
    ['spain', 52, 'ESP-5801', 'ESP-5853'],
    ['world', 0, undefined, undefined],
  ])('paint the states of %s in their order', (name, count, first, last) => {
    const mapType = MapTypeMapping[name];
    const states = mapType === undefined ? undefined : MapConstants.getStatesForMapType(mapType);
    // A misspelt map name gives undefined instead of a length and fails. The world has to answer
    // an empty list, whose length is 0 and whose first and last entries are undefined.
    expect([states?.length, states?.[0], states?.at(-1)]).toEqual([count, first, last]);
    // A repeated id would make the set smaller than the list, which the count alone wouldn't show.
    expect(new Set(states).size).toBe(count);
  });
});
