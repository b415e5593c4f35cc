/*
 * Tests the choice of answers, the filter of the deck and the comparison of boxes with made-up
 * countries. Their ids are single letters, so a result reads as a short string such as 'tecb'.
 * `inOrder` takes the place of the shuffle, which makes results exact and shows the order of
 * choice: the target, its lookalikes, then the nearest others.
 */
import { expect, test } from 'vitest';
import { bboxDistance, bboxMetrics, buildOptions, buildRevealDeck } from './revealDeck';
import type { RevealCountry } from './revealReducer';

/** A country with a box of this size around a place. */
function country(countryId: string, lat: number, lng: number, height: number, width: number): RevealCountry {
  return {
    countryId,
    name: countryId,
    parts: [],
    continent: lng < 50 ? 'west' : 'east',
    bounds: {
      sw: { latitude: lat - height / 2, longitude: lng - width / 2 },
      ne: { latitude: lat + height / 2, longitude: lng + width / 2 },
    },
    centroid: { latitude: lat, longitude: lng },
    capital: null,
    iso2: countryId,
  };
}

const inOrder = <T>(list: readonly T[]) => [...list];
const ids = (countries: readonly RevealCountry[]) => countries.map(({ countryId }) => countryId).join('');

const target = country('t', 0, 0, 4, 4);
/**
 * Measured against the target, the order of likeness in the west is e, c, b, a, d: e has the same
 * box, while d is ten times as high and half as wide.
 */
const POOL = [
  target,
  country('a', 10, 0, 1, 1),
  country('b', 20, 0, 5, 4),
  country('c', 30, 0, 4, 5),
  country('d', 0, 10, 40, 2),
  country('e', 0, 20, 4, 4),
  country('f', 0, 60, 4, 4),
  country('g', 0, 55, 4, 4),
];

// In the third case only d and e are left in the west, so one place stays free. It goes to g at
// longitude 55, which is nearer than f at 60.
test.each<[string, RevealCountry[], number, string]>([
  ['three of its continent that look most like it', POOL, 3, 'tecb'],
  ['never fewer to choose from than it needs', POOL, 0, 'tecb'],
  [
    'the nearest of other continents where its own has too few',
    POOL.filter((c) => !'abc'.includes(c.countryId)),
    3,
    'tedg',
  ],
  ['all there are', POOL.slice(0, 2), 3, 'ta'],
])('the answers beside a country: %s', (_, pool, shortlist, expected) => {
  expect(ids(buildOptions(target, pool, { shortlist }, inOrder))).toBe(expected);
});

test('only countries with a box have a shape to guess', () => {
  expect(ids(buildRevealDeck([target, { ...POOL[1], bounds: null }, POOL[2]], inOrder))).toBe('tb');
});

test('boxes are compared as they look, not in degrees of longitude', () => {
  // At latitude 60 a degree of longitude is half as long as at the equator, so 8 degrees of width
  // count as 4 and the box matches the target.
  const far = bboxMetrics(country('n', 60, 0, 4, 8).bounds);
  expect(bboxDistance(far, bboxMetrics(target.bounds))).toBeLessThan(0.01);
  // Both sides grow by the root of 2, which doubles the size and keeps the proportion.
  const twice = bboxMetrics(country('w', 0, 0, 4 * Math.SQRT2, 4 * Math.SQRT2).bounds);
  expect(bboxDistance(twice, bboxMetrics(target.bounds))).toBeCloseTo(Math.log(2), 3);
  expect(Number.isFinite(bboxDistance(bboxMetrics(country('p', 0, 0, 0, 0).bounds), far))).toBe(true);
});
