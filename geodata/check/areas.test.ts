import { describe, expect, test } from 'vitest';
import { CategoryTypes } from '@/core/enumerations';
import { MapConstants } from '@/core/geo/MapConstants';
import { numberUtils } from '@/core/utils/numberUtils';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { categories, locations, shapesAt } from './world';

const ZOOM = 4;
const seas = categories.filter(({ categoryType }) => categoryType === CategoryTypes.MARINE);

/**
 * Points in the open sea all over the world, [latitude, longitude]. They aren't round numbers, since borders lie on
 * those.
 */
const water = Array.from({ length: 54 }, (_, row) => -77.7 + 3 * row)
  .flatMap((lat) => Array.from({ length: 120 }, (_, column) => [lat, -178.3 + 3 * column] as const))
  .filter(([lat, lng]) => shapesAt('countries', lat, lng, ZOOM).length === 0);

describe('a tap on water means one sea', () => {
  test.each(seas.map((category) => [category.title_en, category] as const))('%s', (title, category) => {
    const doubtful = water.filter(([lat, lng]) => {
      const hits = shapesAt('marine', lat, lng, ZOOM).filter((shape) => category.getLocationByFeature(shape));
      return hits.length > 1 || (hits.length === 0 && title === 'Seas and oceans of the world');
    });
    expect(doubtful).toEqual([]);
  });
});

test('no two seas beside each other look alike on the coloured map', () => {
  /** The colour that the app gives a sea: its place in the palette follows from the digits of its number. */
  const colourOf = (sea: QVStaticLocation) =>
    MapConstants.getColorForIndex(
      numberUtils.sumOfDigits(Number(sea.sourceId)),
      false,
      MapConstants.COLORED_MAP_COLORS,
    );
  const alike = new Set<string>();
  for (const category of seas) {
    const seaAt = (lat: number, lng: number) => {
      const [shape] = shapesAt('marine', lat, lng, ZOOM).filter((each) =>
        category.getLocationByFeature(each),
      );
      return shape && category.getLocationByFeature(shape);
    };
    for (const [lat, lng] of water) {
      const [sea, east] = [seaAt(lat, lng), seaAt(lat, lng + 3)];
      if (sea && east && sea !== east && colourOf(sea) === colourOf(east)) {
        alike.add(`${sea.title_en}, ${east.title_en}`);
      }
    }
  }
  expect([...alike]).toEqual([]);
});

test('the pin of a sea or mountain range lies in it', () => {
  const kinds: Record<string, string> = { marine: 'marine', mountain: 'mountains' };
  const asked = locations.filter((location) => location.categories.length > 0);
  const astray = asked.filter(({ locationType, sourceId, lat, lng }) => {
    const source = kinds[locationType];
    const hits = source ? shapesAt(source, lat ?? 0, lng ?? 0, 5) : [];
    return source && !hits.some(({ properties }) => String(properties.ne_id) === sourceId);
  });
  expect(astray.map(({ title_en }) => title_en)).toEqual([]);
});
