import { expect, test } from 'vitest';
import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { toBox } from '@/map/mapBox';
import { getResultsFrame } from './resultsFrame';

const phone = {
  width: 390,
  height: 844,
  padding: { paddingTop: 84, paddingRight: 14, paddingBottom: 70, paddingLeft: 14 },
};
const at = (latitude: number, longitude: number): Coordinate => ({ latitude, longitude });
const bounds = (south: number, west: number, north: number, east: number): CoordinateBounds => ({
  sw: at(south, west),
  ne: at(north, east),
});
const europe = bounds(34, -19, 70, 41);
const world = bounds(-70, -180, 80, 180);

const vienna = at(48, 16);
const reykjavik = at(64, -22);
const russia = at(62, 97);
const peru = at(-9, -75);
const japan = at(36, 138);

function frame(region: CoordinateBounds | null, places: readonly Coordinate[]) {
  const found = getResultsFrame(region, places, phone);
  if (!found) throw new Error('No frame.');
  const [west, south, east, north] = toBox(found);
  return { west, south, east, north };
}

test('the whole region shows, with room for markers at its edge, but not for those far away', () => {
  expect(frame(europe, [])).toEqual({ west: -19, south: 34, east: 41, north: 70 });
  expect(frame(europe, [vienna])).toEqual({ west: -19, south: 34, east: 41, north: 70 });
  const { west, east } = frame(europe, [vienna, reykjavik, russia]);
  expect(west).toBeLessThan(-25);
  expect(east).toBe(41);
});

test('without a region the answers alone are framed', () => {
  const { west, south, east, north } = frame(null, [vienna, reykjavik]);
  expect([west < -22, south < 48, east > 16, north > 64]).toEqual([true, true, true, true]);
  expect(east - west).toBeLessThan(80);
  expect(getResultsFrame(null, [], phone)).toBeNull();
});

test('a round all over the world shows all of it', () => {
  const { west, east } = frame(world, [vienna, reykjavik, peru, japan]);
  expect(east - west).toBeGreaterThanOrEqual(360);
});

test('answers on both sides of the 180th meridian stay together', () => {
  const { west, east } = frame(null, [at(-18, 178), at(-14, -172)]);
  expect(east - west).toBeLessThan(60);
});
