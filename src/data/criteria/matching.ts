import { Logger } from '@/platform/logger';
import { QVStaticCountryFact } from '../static/QVStaticCountryFact';
import { QVStaticCountryMetrics } from '../static/QVStaticCountryMetrics';

// Which countries fulfil a criterion. A criterion tests either a country's metrics or the facts of one key.

type PlainField =
  | 'iso3'
  | 'population'
  | 'landlocked'
  | 'island'
  | 'continent'
  | 'region'
  | 'subregion'
  | 'landBorderCount'
  | 'currency'
  | 'drivesOnLeft'
  | 'eligible'
  | 'area'
  | 'influenceScore';

/** What criteria test of a country. It is a plain copy, because reading a row of the database costs far more. */
export interface CountryMetricsRecord extends Readonly<Pick<QVStaticCountryMetrics, PlainField>> {
  readonly languages: readonly string[];
  readonly memberships: readonly string[];
}

/** All values of one fact, by country. */
interface FactColumn {
  readonly valueType: string;
  readonly rawByIso3: Map<string, string>;
}

/** The data that matching reads. Make it once and match as many criteria with it as you like. */
export interface MatchingContext {
  /** The countries that take part, in the order of the database. */
  readonly eligible: readonly CountryMetricsRecord[];
  readonly factsByKey: ReadonlyMap<string, FactColumn>;
}

export interface FactPredicate {
  readonly op?: string;
  readonly value?: unknown;
}

/** The test of a criterion, as its JSON text holds it. */
export interface CriterionSpec {
  readonly kind?: string;
  readonly metric?: string;
  readonly op?: string;
  readonly value?: unknown;
  readonly all?: readonly CriterionSpec[];
  readonly predicate?: FactPredicate;
}

/** The parts of a criterion that its test needs. */
export interface Testable {
  readonly specJson: string;
  readonly factKey: string | null;
}

type FactValue = boolean | number | string;

export interface NumericValue {
  readonly iso3: string;
  readonly value: number;
}

/** Where numbers of countries come from: one of their metrics, or a fact about them. */
export type NumericSource = { readonly metric: keyof CountryMetricsRecord } | { readonly factKey: string };

export function plainMetrics(row: QVStaticCountryMetrics): CountryMetricsRecord {
  return {
    iso3: row.iso3,
    population: row.population,
    landlocked: row.landlocked,
    island: row.island,
    continent: row.continent,
    region: row.region,
    subregion: row.subregion,
    landBorderCount: row.landBorderCount,
    languages: [...row.languages],
    currency: row.currency,
    drivesOnLeft: row.drivesOnLeft,
    memberships: [...row.memberships],
    eligible: row.eligible,
    area: row.area,
    influenceScore: row.influenceScore,
  };
}

export function createMatchingContext(): MatchingContext {
  const eligible = Array.from(QVStaticCountryMetrics.getAll(), plainMetrics).filter((row) => row.eligible);
  const factsByKey = new Map<string, FactColumn>();
  for (const { key, iso3, value, valueType } of QVStaticCountryFact.getAll()) {
    const column = factsByKey.get(key) ?? { valueType, rawByIso3: new Map() };
    factsByKey.set(key, column);
    column.rawByIso3.set(iso3, value);
  }
  return { eligible, factsByKey };
}

/** Reads the test of a criterion. Invalid JSON is logged and gives an empty test. */
export function parseSpec({ specJson }: Pick<Testable, 'specJson'>): CriterionSpec {
  if (!specJson) return {};
  try {
    return JSON.parse(specJson) ?? {};
  } catch (error) {
    Logger.warn('[CRITERIA]', 'unreadable test', specJson, error);
    return {};
  }
}

/** The codes of the countries that fulfil a criterion, in the order of the context. */
export function matchingSet(criterion: Testable, context: MatchingContext = createMatchingContext()) {
  const spec = parseSpec(criterion);
  const { factKey } = criterion;
  const fits = factKey
    ? factTest(spec.predicate ?? {}, context.factsByKey.get(factKey))
    : (country: CountryMetricsRecord) => satisfiesMetric(spec, country);
  return new Set(context.eligible.filter(fits).map(({ iso3 }) => iso3));
}

function factTest(predicate: FactPredicate, column: FactColumn | undefined) {
  if (!column) return () => false;
  return ({ iso3 }: CountryMetricsRecord) =>
    evaluatePredicate(predicate, decodeFactValue(column.rawByIso3.get(iso3), column.valueType));
}

/** Reads the stored value of a fact. Countries without the fact get false, 0 or an empty text. */
export function decodeFactValue(raw: string | undefined, valueType: string): FactValue {
  if (valueType === 'bool') return raw === 'true';
  if (valueType === 'int') return Number(raw) || 0;
  return raw ?? '';
}

export function evaluatePredicate({ op, value: wanted }: FactPredicate, value: FactValue): boolean {
  switch (op) {
    case 'truthy':
      return Boolean(value);
    case 'gte':
      return Number(value) >= Number(wanted);
    case 'eq':
      return String(value) === String(wanted);
    default:
      return false;
  }
}

export function satisfiesMetric(spec: CriterionSpec, country: CountryMetricsRecord): boolean {
  const value = spec.metric ? fieldOf(country, spec.metric) : undefined;
  switch (spec.kind) {
    case 'boolean':
      return Boolean(value);
    case 'category':
      return value === spec.value;
    case 'inList':
      return Array.isArray(value) && value.includes(spec.value);
    case 'threshold':
      return spec.op === 'gt' && typeof value === 'number' && value > Number(spec.value);
    case 'compound':
      return Array.isArray(spec.all) && spec.all.every((part) => satisfiesMetric(part, country));
    default:
      return false;
  }
}

const fieldOf = (country: CountryMetricsRecord, name: string): unknown =>
  Object.hasOwn(country, name) ? country[name as keyof CountryMetricsRecord] : undefined;

/** What countries have of a metric or a fact, as numbers. Those without any are left out. */
export function numericValues(context: MatchingContext, source: NumericSource): NumericValue[] {
  const read = 'metric' in source ? metricReader(source.metric) : factReader(context, source.factKey);
  return context.eligible.flatMap((country) => {
    const value = read(country);
    return typeof value === 'number' && Number.isFinite(value) && value > 0
      ? [{ iso3: country.iso3, value }]
      : [];
  });
}

const metricReader = (metric: keyof CountryMetricsRecord) => (country: CountryMetricsRecord) =>
  country[metric];

function factReader({ factsByKey }: MatchingContext, factKey: string) {
  const column = factsByKey.get(factKey);
  return ({ iso3 }: CountryMetricsRecord) =>
    column && decodeFactValue(column.rawByIso3.get(iso3), column.valueType);
}
