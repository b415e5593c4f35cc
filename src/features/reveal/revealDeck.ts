/*
 * Prepares the countries to ask and the answers offered for each. `toCountryEntry` turns a
 * location into a plain entry, `buildRevealDeck` drops unusable entries and shuffles the rest, and
 * `buildOptions` picks wrong answers by likeness of their boxes, then by nearness. The functions
 * leave the given lists unchanged, and chance enters only through `shuffle`, so a caller can make
 * the results repeatable.
 */
import type { CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { MapIsos } from '@/core/geo/MapIsos';
import { arrayUtils } from '@/core/utils/arrayUtils';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { RevealCountry } from './revealReducer';

type Shuffle = <T>(list: readonly T[]) => T[];

const OPTIONS = 4;
const DISTRACTORS = OPTIONS - 1;
/** Replaces 0 in logarithms and divisions. */
const EPSILON = 1e-6;

/** Gives null for places without a country code. */
export function toCountryEntry(location: QVStaticLocation, continent: string | null): RevealCountry | null {
  const countryId = location.adm0_a3 ?? '';
  const iso2 = MapIsos.iso31661Alpha3ToAlpha2[countryId];
  if (!iso2) return null;
  // `parts` leaves out the country's own code, because the map filter lists `countryId` and the
  // parts side by side.
  return {
    countryId,
    name: location.title,
    parts: location.getAdm0A3s().filter((code) => code !== countryId),
    continent,
    bounds: location.getBounds(),
    centroid: location.getCoordinates(),
    capital: location.capitalLocation?.getCoordinates() ?? null,
    iso2: iso2.toLowerCase(),
  };
}

export const isEligible = ({ bounds, centroid, iso2 }: RevealCountry) => Boolean(bounds && centroid && iso2);

export function buildRevealDeck(
  countries: readonly RevealCountry[],
  shuffle: Shuffle = arrayUtils.shuffle,
): RevealCountry[] {
  return shuffle(countries.filter(isEligible));
}

/** The country and three similar ones of its continent, in random order. */
export function buildOptions(
  target: RevealCountry,
  pool: readonly RevealCountry[],
  { shortlist }: { shortlist: number },
  shuffle: Shuffle = arrayUtils.shuffle,
): RevealCountry[] {
  // Compares ids rather than objects, so a copy of the target in the pool cannot become a second
  // right answer.
  const others = pool.filter(({ countryId }) => countryId !== target.countryId);
  const shape = bboxMetrics(target.bounds);
  const lookalikes = sortBy(
    others.filter(({ continent }) => continent === target.continent),
    ({ bounds }) => bboxDistance(shape, bboxMetrics(bounds)),
  );
  // Draws three at random from the most similar, so a country does not always get the same
  // company. With a shortlist of 6 they come from the six best matches; a shortlist below 3 is
  // raised to 3.
  const chosen = shuffle(lookalikes.slice(0, Math.max(DISTRACTORS, shortlist))).slice(0, DISTRACTORS);
  // Matters only if the continent has fewer than three other countries. With two of them, one
  // place is filled by the nearest country elsewhere; a small pool gives fewer than four answers.
  const rest = others.filter((country) => !chosen.includes(country));
  const nearest = sortBy(rest, (country) => centroidDistance(target, country));
  // Without this last shuffle the target would always come first.
  return shuffle([target, ...chosen, ...nearest.slice(0, DISTRACTORS - chosen.length)]);
}

/**
 * Measures each item once instead of at every comparison. `map` makes a new array, so sorting in
 * place does not touch the given list, and equal values keep their order.
 */
function sortBy<T>(list: readonly T[], measure: (item: T) => number): T[] {
  return list
    .map((item) => ({ item, value: measure(item) }))
    .sort((a, b) => a.value - b.value)
    .map(({ item }) => item);
}

interface BoxMetrics {
  size: number;
  /** The width divided by the height. */
  aspect: number;
}

/**
 * The size of a box. Degrees of longitude are converted to the length of those of latitude. Without a box everything is
 * 0.
 */
export function bboxMetrics(bounds: CoordinateBounds | null): BoxMetrics {
  if (!bounds) return { size: 0, aspect: 0 };
  const { sw, ne } = bounds;
  // A box 4 degrees high and 8 wide around latitude 60 has a factor of 0.5, so its width counts as
  // 4, its size is 16 and its aspect 1.
  const shrink = Math.max(EPSILON, Math.cos(toRadians((sw.latitude + ne.latitude) / 2)));
  const height = Math.abs(ne.latitude - sw.latitude) || EPSILON;
  const width = Math.abs(ne.longitude - sw.longitude) * shrink || EPSILON;
  return { size: height * width, aspect: width / height };
}

/** How different two boxes are. Twice the size counts as much as twice the proportion. */
export function bboxDistance(a: BoxMetrics, b: BoxMetrics): number {
  // The logarithm makes twice and half equally far from equal, at about 0.69 either way. The lower
  // limit keeps boxes of size 0 finite.
  const ratio = (x: number, y: number) => Math.log(Math.max(EPSILON, x) / Math.max(EPSILON, y));
  return Math.hypot(ratio(a.size, b.size), ratio(a.aspect, b.aspect));
}

function centroidDistance({ centroid: a }: RevealCountry, { centroid: b }: RevealCountry): number {
  // A country without a centroid sorts behind those with one.
  if (!a || !b) return Number.POSITIVE_INFINITY;
  const shrink = Math.cos(toRadians((a.latitude + b.latitude) / 2));
  return Math.hypot(a.latitude - b.latitude, (a.longitude - b.longitude) * shrink);
}

const toRadians = (degrees: number) => (degrees * Math.PI) / 180;
