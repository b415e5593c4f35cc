/*
 * Checks `MapUtils` against numbers that can be worked out by hand: distances, boxes, sizes on the
 * screen, cameras, tiny countries and markers. The helpers at the top build coordinates and boxes
 * with the latitude first, and the tables of cases feed them to one function at a time. Much of
 * the input lies near the antimeridian, where a box can be plain, wrapped (west greater than
 * east), unwrapped beyond 180 degrees, or in the crossing form. The tests share constants but no
 * changing state, so their order doesn't matter.
 */
import { describe, expect, test } from 'vitest';
import { AnnotationTypes, ResultStatus } from '../enumerations';
import type { Coordinate, CoordinateBounds } from './CoordinateBounds';
import { MapUtils } from './MapUtils';

const at = (latitude: number, longitude: number): Coordinate => ({ latitude, longitude });
/**
 * The order is south, west, north, east, whereas cameras list west, south, east, north. The edges
 * aren't sorted or wrapped, so `box(0, 170, 10, -170)` stays a wrapped box.
 */
const box = (south: number, west: number, north: number, east: number): CoordinateBounds => ({
  sw: at(south, west),
  ne: at(north, east),
});
/** From 170 to -170 degrees over the antimeridian, as `generateVisibleBounds` writes it. */
const crossing = (south: number, west: number, north: number, east: number): CoordinateBounds => ({
  ...box(south, east, north, west),
  crossDateline: true,
});
/**
 * Three decimals are enough to compare projected edges with `toEqual`, which would otherwise fail
 * on the last digits.
 */
const rounded = (values: readonly number[]) => values.map((value) => Math.round(value * 1000) / 1000);

describe('distanceBetweenCoordinates', () => {
  // The first entry of a row only names the test. Pole to pole is half the circumference of a
  // globe with a radius of 6371 km; the longitudes have no influence there.
  test.each([
    ['the same point', at(47.37, 8.54), at(47.37, 8.54), 0],
    ['Paris to New York', at(48.8566, 2.3522), at(40.7128, -74.006), 5_837_241],
    ['2 degrees over the antimeridian', at(0, 179), at(0, -179), 222_390],
    ['pole to pole', at(90, 0), at(-90, 123), 20_015_087],
  ])('%s', (_, a, b, metres) => {
    expect(MapUtils.distanceBetweenCoordinates(a, b)).toBe(metres);
    // The way back must give exactly the same whole number of metres.
    expect(MapUtils.distanceBetweenCoordinates(b, a)).toBe(metres);
  });
});

test('draws circles whose every point has the distance', () => {
  const center = at(60, 179);
  const [ring] = MapUtils.generateCirclePolygon(center, 500, 16).coordinates;
  // 16 steps give 17 points, because the ring has to end on the point where it began.
  expect(ring).toHaveLength(17);
  // GeoJSON positions put the longitude first, so the two values swap places for `at`.
  for (const [longitude, latitude] of ring) {
    const distance = MapUtils.distanceBetweenCoordinates(center, at(latitude, longitude));
    expect(Math.abs(distance - 500_000)).toBeLessThanOrEqual(1);
  }
  // At 60 degrees north, 500 km span about 9 degrees of longitude, so a circle around 179 passes
  // 180. The values must not jump to -180, which would tear the outline apart.
  expect(Math.max(...ring.map(([longitude]) => longitude))).toBeGreaterThan(180);
});

describe('generateVisibleBounds', () => {
  // For 170 and -170 the plain box spans 340 degrees, the one across the antimeridian 190 - 170 =
  // 20, so the latter wins. With 90 and -90 both ways span 180, and a tie stays plain. A single
  // NaN spoils the minimum and maximum, which gives null just like an empty list.
  test.each([
    ['one point', [at(5, 6)], { ...box(5, 6, 5, 6), crossDateline: false }],
    ['points and boxes', [at(50, 0), box(40, -5, 45, 10)], { ...box(40, -5, 50, 10), crossDateline: false }],
    ['the shorter way over the antimeridian', [at(10, 170), at(20, -170)], crossing(10, 170, 20, 190)],
    ['an area that reaches further east', [box(41, 27, 78, 190), at(60, -179)], crossing(41, 27, 78, 190)],
    ['an area that reaches further west', [box(0, -184, 9, -174), at(5, 179)], crossing(0, 176, 9, 186)],
    ['equal ways', [at(0, 90), at(0, -90)], { ...box(0, -90, 0, 90), crossDateline: false }],
    ['nothing', [], null],
    ['a broken point', [at(0, 90), at(Number.NaN, 5)], null],
  ])('%s', (_, items, bounds) => {
    expect(MapUtils.generateVisibleBounds(items)).toEqual(bounds);
  });
});

describe('boxes', () => {
  // In the crossing form the south-west corner holds the eastern edge. The outer box 160 to 200
  // contains 170 to 190 because 200 >= 190 and 160 <= 170, the reverse of the plain comparison.
  test.each([
    ['itself', box(0, 0, 10, 10), box(0, 0, 10, 10), true],
    ['one that sticks out in the east', box(0, 0, 10, 10), box(1, 1, 9, 11), false],
    ['one that sticks out in the north', box(0, 0, 10, 10), box(1, 1, 11, 9), false],
    ['a smaller one over the antimeridian', crossing(0, 160, 10, 200), crossing(1, 170, 9, 190), true],
    ['a wider one over the antimeridian', crossing(1, 170, 9, 190), crossing(1, 160, 9, 190), false],
  ])('contain %s or not', (_, outer, inner, contains) => {
    expect(MapUtils.checkBoundsContainsBounds(outer, inner)).toBe(contains);
  });

  test.each([
    ['side by side, touching', box(0, 0, 10, 10), box(0, 10, 10, 20), true],
    ['side by side, apart', box(0, 0, 10, 10), box(0, 11, 10, 20), false],
    ['one above the other', box(0, 0, 10, 10), box(11, 0, 20, 10), false],
    ['one wraps and reaches the other in the east', box(0, 170, 10, -170), box(0, -175, 10, -160), true],
    ['one wraps and reaches the other in the west', box(0, 170, 10, -170), box(0, 150, 10, 171), true],
    ['one wraps, the other lies at Greenwich', box(0, 170, 10, -170), box(0, -10, 10, 10), false],
    ['both wrap', box(0, 170, 10, -170), box(0, 179, 10, -179), true],
  ])('overlap: %s', (_, a, b, intersect) => {
    expect(MapUtils.checkBoundsIntersect(a, b)).toBe(intersect);
    // Swapping the boxes reaches the other branch when only one of them wraps.
    expect(MapUtils.checkBoundsIntersect(b, a)).toBe(intersect);
  });

  // A longitude is inside when the way eastwards from the west edge is no longer than the box is
  // wide. From 170 to -175 that is 15 of 20 degrees, to -169 it is 21. The whole world needs its
  // own rule, since its edges, 360 degrees apart, would otherwise count as 0 apart.
  test.each([
    ['wrapped', box(-10, 170, 10, -170), [-175, 175, 170, -170], [0, 160]],
    ['reported with an east edge of 190', box(-10, 170, 10, 190), [-175, 175, -170], [0, -169]],
    ['reported with a west edge of -190', box(-10, -190, 10, -170), [-175, 175], [0, 169]],
    ['plain, up to its very edge', box(-10, -4.69, 10, 9.64), [-4.69, 9.64], [9.65, 180]],
    ['of the whole world', box(-10, -180, 10, 180), [0, 180, -180], []],
  ])('hold coordinates: %s', (_, bounds, inside, outside) => {
    const holds = (longitude: number) => MapUtils.checkCoordinateInBounds(bounds, at(0, longitude));
    // Comparing lists instead of single results makes a failure show the longitudes concerned.
    expect(inside.filter((longitude) => !holds(longitude))).toEqual([]);
    expect(outside.filter(holds)).toEqual([]);
    // Latitude 11 lies north of each box in the table, so a fitting longitude alone must not be
    // enough.
    expect(MapUtils.checkCoordinateInBounds(bounds, at(11, inside[0]))).toBe(false);
  });

  test('grow about their centre, over the antimeridian too', () => {
    expect(MapUtils.expandBoundsByFactor(box(0, 0, 10, 20), 2)).toEqual(box(-5, -10, 15, 30));
    // The span in the crossing form is 170 - 190 = -20, so the growth of -10 moves the edges
    // outwards to 160 and 200.
    expect(MapUtils.expandBoundsByFactor(crossing(0, 170, 10, 190), 2)).toEqual(crossing(-5, 160, 15, 200));
  });
});

describe('on a screen of 400 x 800 points that shows 40 x 80 degrees', () => {
  // One degree is 10 points in both directions, which keeps the expected sizes easy to work out.
  const visible = box(-40, 0, 40, 40);

  test('zooms in until two markers stand far enough apart', () => {
    const [a, b] = [at(0, 20), at(4, 23)];
    // 3 degrees east and 4 north are 30 and 40 points, so the diagonal is 50.
    expect(MapUtils.pixelDistanceBetween(a, b, visible, 400, 800)).toBe(50);
    const zoomed = MapUtils.computeBoundsForMinDistance(a, b, 75, visible, 400, 800);
    expect(zoomed && MapUtils.pixelDistanceBetween(a, b, zoomed, 400, 800)).toBeCloseTo(75);
    expect(zoomed && MapUtils.checkCoordinateInBounds(zoomed, a)).toBe(true);
    // A distance that equals the minimum is already enough, and two points in one place can't be
    // separated by any zoom.
    expect(MapUtils.computeBoundsForMinDistance(a, b, 50, visible, 400, 800)).toBeNull();
    expect(MapUtils.computeBoundsForMinDistance(a, a, 75, visible, 400, 800)).toBeNull();
  });

  // The limit is 0.4 x 400 = 160 points. The first group spans 100; 16 degrees of latitude make
  // exactly 160, which no longer counts as tight.
  test.each([
    ['close together', [at(0, 20), at(1, 30), at(5, 25)], visible, true],
    ['spread from north to south', [at(0, 20), at(16, 21)], visible, false],
    ['alone', [at(0, 20)], visible, false],
    ['close over the antimeridian', [at(0, 179), at(0, -179)], box(-40, 160, 40, 200), true],
    ['spread over the antimeridian', [at(0, 165), at(0, -165)], box(-40, 160, 40, 200), false],
  ])('tells whether markers crowd: %s', (_, markers, view, crowded) => {
    expect(MapUtils.shouldZoomInForTightCluster(markers, view, 400, 800, 0.4)).toBe(crowded);
  });

  // The size of the view in degrees is a divisor, so an empty view must give 0 instead of Infinity
  // or NaN.
  test('measures nothing while the view shows no area', () => {
    expect(MapUtils.pixelDistanceBetween(at(0, 0), at(1, 1), box(0, 0, 0, 0), 400, 800)).toBe(0);
    expect(MapUtils.estimateOnScreenSpan(box(0, 0, 1, 1), box(0, 0, 0, 0), 400, 800)).toBe(0);
  });
});

describe('getMapCameraForZoomBounds', () => {
  const padding = { paddingTop: 100, paddingRight: 20, paddingBottom: 200, paddingLeft: 20 };
  const none = { top: 0, right: 0, bottom: 0, left: 0 };

  test('leaves the padding to the map until the view has a size', () => {
    expect(MapUtils.getMapCameraForZoomBounds(box(-10, -20, 10, 20), padding)).toEqual({
      bounds: [-20, -10, 20, 10],
      padding: { top: 100, right: 20, bottom: 200, left: 20 },
    });
  });

  // The padding leaves 360 x 500 points. 40 degrees over 360 points make 20 points of padding
  // 2.222 degrees wide. North and south are computed in Mercator units, and the larger bottom
  // padding moves the south edge further. At a height of 300 nothing is left inside, so the box
  // stays as it is.
  test.each([
    ['folds the padding into the box', box(-10, -20, 10, 20), 400, 800, [-22.222, -17.799, 22.222, 13.932]],
    [
      'fits a box over the antimeridian',
      crossing(-10, 160, 10, 200),
      400,
      800,
      [157.778, -17.799, 202.222, 13.932],
    ],
    ['drops padding that leaves no room', box(-10, -20, 10, 20), 400, 300, [-20, -10, 20, 10]],
  ])('%s', (_, bounds, width, height, expected) => {
    const camera = MapUtils.getMapCameraForZoomBounds(bounds, padding, width, height);
    expect(rounded(camera.bounds)).toEqual(expected);
    expect(camera.padding).toEqual(none);
  });

  test('never looks beyond the end of the map', () => {
    // 89 is cut to 85 before the projection, and the top padding would then push the edge past 85
    // again, so the result is cut as well.
    const { bounds } = MapUtils.getMapCameraForZoomBounds(box(60, -20, 89, 20), padding, 400, 800);
    expect(bounds[3]).toBeCloseTo(85, 9);
    expect(bounds[3]).toBeLessThanOrEqual(85);
  });
});

describe('isTinyCountry', () => {
  const ring = (points: number) => Array.from({ length: points }, () => [0, 0]);
  const polygon = (points: number) => ({ type: 'Polygon' as const, coordinates: [ring(points)] });

  // The limit is 30. A polygon is counted by numbers, so 15 points give 30 and 14 give 28, while a
  // multipolygon is counted by points, 20 + 9 = 29. A stored count of 900 takes precedence over
  // the geometry of a cut piece.
  test.each([
    ['a polygon of 15 points', { properties: {}, geometry: polygon(15) }, false],
    ['a polygon of 14 points', { properties: {}, geometry: polygon(14) }, true],
    [
      'islands of 29 points together',
      { properties: {}, geometry: { type: 'MultiPolygon' as const, coordinates: [[ring(20)], [ring(9)]] } },
      true,
    ],
    ['marked by the map', { properties: { TINY: 3 }, geometry: polygon(100) }, true],
    ['a small piece of a large country', { properties: {}, geometry: polygon(5), points: 900 }, false],
  ])('%s', (_, feature, tiny) => {
    expect(MapUtils.isTinyCountry(feature)).toBe(tiny);
  });
});

describe('markers', () => {
  const bern = at(46.95, 7.45);

  test('show the title with its flag, or else the distance', () => {
    const titled = MapUtils.getResultAnnotation('a', ResultStatus.RIGHT, 'Bern', 1234, bern, 'flag', 24);
    expect(titled).toEqual({
      uuid: 'a',
      type: AnnotationTypes.RESULT,
      coordinate: bern,
      resultStatus: 'right',
      locationTitle: 'Bern',
      distance: 1234,
      flag: 'flag',
      flagWidth: 24,
    });
    // An empty id is replaced by a generated one. Without a title, a distance of 0 is still
    // written out, and the flag passed in is dropped.
    const untitled = MapUtils.getResultAnnotation('', ResultStatus.CLOSE, '', 0, bern, 'flag', 24);
    expect(untitled).toMatchObject({ uuid: expect.stringMatching(/^[\da-f-]{36}$/), coordinate: bern });
    expect(untitled?.locationTitle).toMatch(/^0 (km|mi)$/);
    expect(untitled).not.toHaveProperty('flag');
  });

  test('need a place, which isn\'t the "nowhere" at 0, 0', () => {
    const nowhere = at(0, 0);
    const { PIN_USER } = AnnotationTypes;
    expect(MapUtils.getResultAnnotation('a', ResultStatus.RIGHT, 'Bern', 0, nowhere)).toBeNull();
    expect(MapUtils.getResultAnnotation('a', ResultStatus.RIGHT, 'Bern', 0, null)).toBeNull();
    expect(MapUtils.getPlayerAnnotation('a', ResultStatus.RIGHT, 'Ada', 0, nowhere)).toBeNull();
    expect(MapUtils.getMultiplayerResultAnnotation('a', ResultStatus.RIGHT, 'Bern', null, [])).toBeNull();
    expect(MapUtils.getSmallLocationAnnotation('a', 'Bern', nowhere)).toBeNull();
    expect(MapUtils.getPinAnnotation(PIN_USER, nowhere, 'answer', 'a')).toBeNull();
    // Only exactly 0, 0 means no position; a point just beside it is a real place.
    expect(MapUtils.getPinAnnotation(PIN_USER, at(0, 0.0001), 'answer', 'a')).not.toBeNull();
  });

  test('turn coordinates written as text into numbers', () => {
    const pin = MapUtils.getPinAnnotation(
      AnnotationTypes.PIN_OPTION,
      { latitude: '46.95', longitude: '7.45' },
      'bern',
      'a',
    );
    expect(pin?.coordinate).toEqual(bern);
  });
});
