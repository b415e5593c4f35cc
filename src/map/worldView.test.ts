import { expect, test } from 'vitest';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { toY } from '@/core/geo/mercator';
import type { Box } from '@/platform/map-view';
import { unwrapLongitude } from './mapBox';
import { fillFreePart } from './worldView';

const PADDING = { paddingTop: 46, paddingRight: 94, paddingBottom: 78, paddingLeft: 94 };
const WORLD: Box = [-180, -70, 180, 80];
/** A picture covers the lower left corner. */
const WITH_PICTURE = { paddingTop: 70, paddingRight: 14, paddingBottom: 14, paddingLeft: 378 };
const PLACES: Record<string, Coordinate> = {
  fiji: { latitude: -18, longitude: 178 },
  samoa: { latitude: -13.6, longitude: -172.4 },
  alaska: { latitude: 64, longitude: -153 },
  chile: { latitude: -35, longitude: -71 },
  iceland: { latitude: 65, longitude: -19 },
  'new zealand': { latitude: -44, longitude: 170 },
};

/** Where the free part of a map shows a place, in shares of its width and height. */
function find(place: Coordinate, [west, south, east, north]: readonly number[]) {
  const y = toY(north) - toY(place.latitude);
  return {
    x: (unwrapLongitude(place.longitude, (west + east) / 2) - west) / (east - west),
    y: y / (toY(north) - toY(south)),
  };
}

test.each([
  [844, 390, PADDING],
  [844, 390, WITH_PICTURE],
  [1180, 820, PADDING],
  [1440, 900, WITH_PICTURE],
  [1920, 1080, PADDING],
])(
  'a window of %i x %i shows the world once, and what is asked for beside the cards',
  (width, height, padding) => {
    for (const [name, place] of Object.entries(PLACES)) {
      const box = fillFreePart(WORLD, { width, height, padding }, [place]);
      const free = width - padding.paddingLeft - padding.paddingRight;
      expect(((box[2] - box[0]) / free) * width).toBeCloseTo(360);
      const { x, y } = find(place, box);
      expect([name, x > 0 && x < 1, y > 0 && y < 1]).toEqual([name, true, true]);
    }
  },
);

test('an upright window shows the part of the world that holds the place', () => {
  for (const place of Object.values(PLACES)) {
    const box = fillFreePart(WORLD, { width: 390, height: 844, padding: PADDING }, [place]);
    const { x, y } = find(place, box);
    expect([box[2] - box[0] <= 170, x > 0 && x < 1, y > 0 && y < 1]).toEqual([true, true, true]);
  }
});
