import { stringUtils } from '@/core/utils/stringUtils';
import { label, usableCriteria } from '@/data/criteria/baseCriteria';
import {
  createMatchingContext,
  matchingSet,
  type NumericSource,
  type NumericValue,
  numericValues,
  parseSpec,
  type Testable,
} from '@/data/criteria/matching';
import { type DataLanguage, localizedString, type TextKey } from '@/localisation/localizedString';
import { MIN_CLUES } from './theLinkRules';

/** Something that countries can have in common. */
export interface LinkCriterion {
  readonly id: string;
  readonly label: string;
  /** The countries, by their codes in the map data. */
  readonly matchSet: ReadonlySet<string>;
  readonly matchCount: number;
  /** Countries so near to a threshold that they may have crossed it. The criterion stands in no question with them. */
  readonly unclear?: ReadonlySet<string>;
  /** Whether it is a fact that the player has to know. Others, like the continent, are easier. */
  readonly isFact: boolean;
  /** Criteria of the same family are similar, so they aren't asked for in a row. */
  readonly family: string;
}

type Direction = 'over' | 'under';

/** A kind of number by which countries are above or below a threshold. */
export interface NumericFamily {
  readonly family: string;
  readonly source: NumericSource;
  readonly labels: Partial<Readonly<Record<Direction, TextKey>>>;
  /** The threshold is divided by this for its text. */
  readonly unit: number;
  readonly gridStep?: number;
  readonly gridFloor?: number;
}

export interface LinkCriteria {
  readonly stored: readonly LinkCriterion[];
  /** A list for each kind of number. */
  readonly variants: readonly (readonly LinkCriterion[])[];
}

const FAMILIES: readonly NumericFamily[] = [
  {
    family: 'gdpPerCapita',
    source: { factKey: 'gdpPerCapita' },
    labels: { over: 'the_link_num_gdp_capita_min' },
    unit: 1,
  },
  {
    family: 'gdpTotal',
    source: { factKey: 'gdpTotal' },
    labels: { over: 'the_link_num_gdp_total_min' },
    unit: 1e9,
    gridStep: 1e9,
  },
  {
    family: 'population',
    source: { metric: 'population' },
    labels: { over: 'the_link_num_population_min', under: 'the_link_num_population_max' },
    unit: 1e6,
    gridFloor: 1e6,
  },
  {
    family: 'area',
    source: { metric: 'area' },
    labels: { over: 'the_link_num_area_min', under: 'the_link_num_area_max' },
    unit: 1,
  },
];

/** A country is unclear if its number differs from the threshold by no more than this share. */
const MARGIN = 0.1;
const SET_MIN = 8;
const SET_MAX = 45;
/** The most criteria for each kind of number and direction. */
const MAX_VARIANTS = 4;
/** Round thresholds: 1, 2, 5, 10, 20, 50 and so on. */
const GRID = Array.from({ length: 16 }, (_, power) => [1, 2, 5].map((step) => step * 10 ** power)).flat();

/** Makes all criteria, with their texts in a data language. */
export function buildLinkCriteria(language: DataLanguage): LinkCriteria {
  const context = createMatchingContext();
  const stored = usableCriteria({ minCount: MIN_CLUES })
    .filter((criterion) => !isFamilyCriterion(criterion))
    .map((criterion) => {
      const matchSet = matchingSet(criterion, context);
      return {
        id: criterion.id,
        label: label(criterion, language),
        matchSet,
        matchCount: matchSet.size,
        isFact: Boolean(criterion.factKey),
        family: criterion.factKey || criterion.id,
      };
    })
    // Criteria without a text can't be options.
    .filter((criterion) => criterion.label);
  const variants = FAMILIES.map((family) =>
    buildFamilyVariants(family, numericValues(context, family.source)),
  );
  return { stored, variants: variants.filter((list) => list.length > 0) };
}

/** Whether a stored criterion is replaced by generated ones about the same number. */
export function isFamilyCriterion(criterion: Testable): boolean {
  const { factKey } = criterion;
  if (factKey === 'gdpPerCapita' || factKey === 'gdpTotal') return true;
  const { metric } = parseSpec(criterion);
  return metric === 'population' || metric === 'area';
}

export const gridThresholds = (min: number, max: number, floor = min, step = 1) =>
  GRID.filter((value) => value >= Math.max(min, floor) && value <= max && value % step === 0);

export function buildFamilyVariants(family: NumericFamily, values: readonly NumericValue[]): LinkCriterion[] {
  if (values.length === 0) return [];
  const numbers = values.map(({ value }) => value);
  const thresholds = gridThresholds(
    Math.min(...numbers),
    Math.max(...numbers),
    family.gridFloor,
    family.gridStep,
  );
  return (['over', 'under'] as const).flatMap((direction) => {
    const key = family.labels[direction];
    if (!key) return [];
    const variants: LinkCriterion[] = [];
    for (const threshold of thresholds) {
      const count = threshold / family.unit;
      const codesOf = (isMeant: (value: number) => boolean) =>
        new Set(values.filter(({ value }) => isMeant(value)).map(({ iso3 }) => iso3));
      const [low, high] = [threshold * (1 - MARGIN), threshold * (1 + MARGIN)];
      const matchSet = codesOf((value) => (direction === 'over' ? value > high : value < low));
      if (matchSet.size < SET_MIN || matchSet.size > SET_MAX) continue;
      if (variants.some((variant) => setsEqual(variant.matchSet, matchSet))) continue;
      variants.push({
        id: `num:${family.family}:${direction}:${threshold}`,
        label: localizedString(key, { count, value: stringUtils.numberString(count) }),
        matchSet,
        matchCount: matchSet.size,
        unclear: codesOf((value) => value >= low && value <= high),
        isFact: true,
        family: family.family,
      });
    }
    return thinOut(variants);
  });
}

/** Chooses a few criteria of very different sizes, including the smallest and the largest. */
function thinOut(variants: readonly LinkCriterion[]): readonly LinkCriterion[] {
  if (variants.length <= MAX_VARIANTS) return variants;
  const bySize = variants.toSorted((a, b) => a.matchCount - b.matchCount);
  const chosen = new Set([bySize[0], bySize[bySize.length - 1]]);
  const distance = ({ matchCount }: LinkCriterion) =>
    Math.min(...Array.from(chosen, (other) => Math.abs(other.matchCount - matchCount)));
  while (chosen.size < MAX_VARIANTS) {
    const rest = bySize.filter((variant) => !chosen.has(variant));
    chosen.add(rest.reduce((best, variant) => (distance(variant) > distance(best) ? variant : best)));
  }
  return bySize.filter((variant) => chosen.has(variant));
}

export const setsEqual = <T>(a: ReadonlySet<T>, b: ReadonlySet<T>) =>
  a.size === b.size && [...a].every((member) => b.has(member));
