import { type CriterionSpec, parseSpec, type Testable } from './matching';

/** What a criterion is about. Cards show an icon for each; wildlife and sport count as harder. */
export type CriterionCategory =
  | 'continent'
  | 'landlocked'
  | 'island'
  | 'currency'
  | 'language'
  | 'membership'
  | 'population'
  | 'religion'
  | 'geography'
  | 'sport'
  | 'agriculture'
  | 'wildlife'
  | 'economy'
  | 'generic';

const METRIC_CATEGORIES: Readonly<Record<string, CriterionCategory>> = {
  continent: 'continent',
  landlocked: 'landlocked',
  island: 'island',
  currency: 'currency',
  languages: 'language',
  memberships: 'membership',
  population: 'population',
};

const FACT_KEYS = {
  religion: ['majorityReligion'],
  geography: ['crossesEquator', 'southernHemisphere'],
  sport: [
    'worldCupTitles',
    'hostsF1',
    'hostsWorldCup',
    'hostsGrandSlam',
    'hostsSummerOlympics',
    'hostsWinterOlympics',
    'wonCopaAmerica',
    'wonCricketWorldCup',
    'wonRugbyWorldCup',
    'wonEuros',
  ],
  wildlife: [
    'hasLions',
    'hasCrocodiles',
    'hasJaguars',
    'hasPenguins',
    'hasElephants',
    'hasTigers',
    'hasWhiteRhino',
    'hasGorillas',
    'hasPolarBears',
    'hasGiraffes',
    'threatenedMammals',
  ],
  currency: ['usesCfaFranc', 'usesUsDollar'],
  language: ['portugueseOfficial', 'englishOfficial', 'germanOfficial', 'officialLanguageCount'],
  membership: ['bricsMember', 'opecMember', 'g7Member', 'unscPermanent', 'commonwealthMember'],
  economy: ['gdpPerCapita', 'gdpTotal'],
} satisfies Partial<Record<CriterionCategory, readonly string[]>>;

const FACT_CATEGORIES = new Map(
  Object.entries(FACT_KEYS).flatMap(([category, keys]) =>
    keys.map((key) => [key, category as keyof typeof FACT_KEYS] as const),
  ),
);

/** Metrics that can be read off the map. */
const VISIBLE_METRICS = new Set([
  'continent',
  'region',
  'subregion',
  'landlocked',
  'island',
  'landBorderCount',
  'area',
]);
const VISIBLE_FACTS = new Set(['crossesEquator', 'southernHemisphere']);

export const metricCategory = (metric: string | undefined): CriterionCategory =>
  METRIC_CATEGORIES[metric ?? ''] ?? 'generic';

export function criterionCategory(criterion: Testable | null | undefined): CriterionCategory {
  if (!criterion) return 'generic';
  const { factKey } = criterion;
  if (factKey) return FACT_CATEGORIES.get(factKey) ?? (/^top_/.test(factKey) ? 'agriculture' : 'generic');
  const spec = parseSpec(criterion);
  return metricCategory(partsOf(spec)[0]?.metric);
}

/** Whether the map itself gives the answer away. */
export function isMapVisible(criterion: Testable | null | undefined): boolean {
  if (!criterion) return false;
  if (criterion.factKey) return VISIBLE_FACTS.has(criterion.factKey);
  const spec = parseSpec(criterion);
  if (spec.kind === 'compound' && Array.isArray(spec.all) && spec.all.length === 0) return false;
  return partsOf(spec).every(({ metric }) => VISIBLE_METRICS.has(metric ?? ''));
}

/** The single tests of a criterion, which may join several. */
const partsOf = (spec: CriterionSpec): readonly CriterionSpec[] =>
  spec.kind === 'compound' && Array.isArray(spec.all) && spec.all.length > 0 ? spec.all : [spec];
