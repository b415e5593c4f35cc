import { describe, expect, test } from 'vitest';
import { Orientation } from '@/core/enumerations';
import type { Coordinate, CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { toY } from '@/core/geo/mercator';
import { toBox, unwrapLongitude } from '@/map/mapBox';
import { getResultsZoomPaddings } from './getResultsZoomPaddings';
import { findResultsFrame, getResultsFrame } from './resultsFrame';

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

test('an upright phone shows the parts of the world with answers, or all of it, cut in the Bering Strait', () => {
  const show = (places: readonly Coordinate[]) => {
    const { bounds } = findResultsFrame(world, places, phone, [phone.padding]);
    return bounds && toBox(bounds).map(Math.round);
  };
  const [west, , east] = show([vienna, japan]) ?? [];
  expect([west > -60, east < 240]).toEqual([true, true]);
  const margin = Math.round((phone.padding.paddingLeft / phone.width) * 360);
  expect(show([vienna, reykjavik, peru, japan])).toMatchObject({ 0: -170 + margin, 2: 190 - margin });
});

test('a small phone has room for markers on both sides of the Pacific', () => {
  const small = { width: 360, height: 640 };
  const { bounds } = findResultsFrame(world, [at(37, 103), at(39, -98)], small, [phone.padding]);
  expect(bounds && toBox(bounds).every(Number.isFinite)).toBe(true);
});

test('answers on both sides of the 180th meridian stay together', () => {
  const { west, east } = frame(null, [at(-18, 178), at(-14, -172)]);
  expect(east - west).toBeLessThan(60);
});

describe('a phone held sideways, with cards in its lower right corner, shows', () => {
  const size = { width: 844, height: 390 };
  const insets = { top: 0, right: 0, bottom: 0, left: 0 };
  const paddings = getResultsZoomPaddings(insets, Orientation.LANDSCAPE, { width: 388, height: 112 });

  test('a continent beside them', () => {
    expect(findResultsFrame(europe, [vienna], size, paddings).padding.paddingRight).toBeGreaterThan(388);
  });

  test.each([
    ['all of the world', world, [vienna, japan, at(-25, 134)]],
    ['a review whose answers span most of it', null, [at(40, 116), japan, at(-10, -52), at(-35, -64)]],
  ])('%s above them, the south too, and tears no neighbours apart', (_, region, places) => {
    const { bounds, padding } = findResultsFrame(region, places, size, paddings);
    if (!bounds) throw new Error('No frame.');
    const [west, south, east, north] = toBox(bounds);
    expect(padding.paddingBottom).toBeGreaterThan(112);
    expect(toY(north) - toY(south)).toBeLessThan(115);
    for (const { latitude } of places)
      expect([latitude, latitude > south && latitude < north]).toEqual([latitude, true]);
    const [first, second] = places.map(({ longitude }) => unwrapLongitude(longitude, (west + east) / 2));
    expect(Math.abs(first - second)).toBeLessThan(180);
  });
});
