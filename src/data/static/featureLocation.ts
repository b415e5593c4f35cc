import { CategoryTypes, LocationTypes, MapType } from '@/core/enumerations';
import { allCodes } from './codes';
import type { QVStaticCategory } from './QVStaticCategory';
import type { QVStaticLocation } from './QVStaticLocation';

/** The properties of a map feature that identify its location. */
export interface MapFeatureProperties {
  readonly properties: Readonly<Record<string, unknown>> | null;
}

type Locations = readonly QVStaticLocation[];
type Index = ReadonlyMap<string, QVStaticLocation>;

/**
 * Locations by code, built once for each category: a tap looks up every feature near it, and the world's data never
 * change.
 */
const indexes = new WeakMap<QVStaticCategory, readonly Index[]>();

/** The location of the category that a tapped feature of the map stands for. */
export function findLocationOfFeature(
  category: QVStaticCategory,
  feature: MapFeatureProperties,
  getAllCountries: () => Locations,
): QVStaticLocation | null {
  const codes = codesOfFeature(category, feature);
  if (codes.length === 0) return null;
  let searched = indexes.get(category);
  if (!searched) {
    searched = makeIndexes(category, getAllCountries);
    indexes.set(category, searched);
  }
  for (const index of searched) {
    for (const code of codes) {
      const location = index.get(code);
      if (location) return location;
    }
  }
  return null;
}

function makeIndexes(category: QVStaticCategory, getAllCountries: () => Locations): Index[] {
  const own = toIndex(category.locations, category.categoryType);
  // On the world map a country outside of the category counts too, as a wrong answer.
  return category.categoryType === CategoryTypes.COUNTRIES && category.mapType === MapType.WORLD
    ? [own, toIndex(getAllCountries(), CategoryTypes.COUNTRIES)]
    : [own];
}

/** Of several locations with one code the first counts. */
function toIndex(locations: Locations, categoryType: string): Index {
  const index = new Map<string, QVStaticLocation>();
  for (const location of locations) {
    for (const code of codesOfLocation(location, categoryType))
      if (!index.has(code)) index.set(code, location);
  }
  return index;
}

/** The codes by which a feature may be found, the closest match first. */
function codesOfFeature(
  { categoryType, isoType }: QVStaticCategory,
  feature: MapFeatureProperties,
): string[] {
  const read = (name: string | null) => codeOf(feature.properties?.[name ?? '']);
  const country = read('ADM0_A3');
  switch (categoryType) {
    case CategoryTypes.STATES:
      return [read(isoType)].filter(Boolean);
    case CategoryTypes.COUNTRIES:
      return country ? [`${country}/${read('GU_A3')}`, `${country}/`, country, `also ${country}`] : [];
    case CategoryTypes.MOUNTAINS:
    case CategoryTypes.MARINE:
      return [read('ne_id')].filter(Boolean);
    case CategoryTypes.CUSTOM:
      return [read('uuid')].filter(Boolean);
    default:
      return [];
  }
}

function codesOfLocation(location: QVStaticLocation, categoryType: string): string[] {
  if (categoryType === CategoryTypes.STATES) return allCodes(location.iso, location.alt_iso).map(codeOf);
  if (categoryType !== CategoryTypes.COUNTRIES) return [codeOf(location.sourceId)];
  if (location.locationType !== LocationTypes.COUNTRY) return [];
  const country = codeOf(location.adm0_a3);
  const others = allCodes(null, location.alt_adm0_a3).map((code) => `also ${codeOf(code)}`);
  // A territory shares the country code of its state, but must not be found for the state's other parts.
  const state = location.dependent && location.gu_a3 ? [] : [country];
  return [`${country}/${codeOf(location.gu_a3)}`, ...state, ...others];
}

/** Codes are compared whole and without regard to case. Feature ids may be numbers; a missing code is empty. */
function codeOf(value: unknown): string {
  return String(value ?? '')
    .trim()
    .toLowerCase();
}
