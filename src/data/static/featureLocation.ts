import { CategoryTypes, LocationTypes, MapType } from '@/core/enumerations';
import { allCodes } from './codes';
import type { QVStaticCategory } from './QVStaticCategory';
import type { QVStaticLocation } from './QVStaticLocation';

/** A feature of the map, as far as it says what it stands for. */
export interface MapFeatureProperties {
  readonly properties: Readonly<Record<string, unknown>> | null;
}

type Code = string | null;
type Match = (location: QVStaticLocation) => boolean;

/** The location of the category that a tapped feature of the map stands for. */
export function findLocationOfFeature(
  category: QVStaticCategory,
  feature: MapFeatureProperties,
  getAllCountries: () => readonly QVStaticLocation[],
): QVStaticLocation | null {
  const read = (name: string): Code => codeOf(feature.properties?.[name]);
  const find = (match: Match) => category.locations.find(match) ?? null;
  const bySourceId = (id: Code) => (id ? find((location) => codeOf(location.sourceId) === id) : null);

  switch (category.categoryType) {
    case CategoryTypes.STATES: {
      const code = read(category.isoType ?? '');
      return code
        ? find((location) => allCodes(location.iso, location.alt_iso).some((iso) => codeOf(iso) === code))
        : null;
    }
    case CategoryTypes.COUNTRIES: {
      const country = read('ADM0_A3');
      const unit = read('GU_A3');
      const found = findCountry(category.locations, country, unit);
      // On the world map a country outside the category is an answer too, a wrong one.
      return (
        found ?? (category.mapType === MapType.WORLD ? findCountry(getAllCountries(), country, unit) : null)
      );
    }
    case CategoryTypes.MOUNTAINS:
    case CategoryTypes.MARINE:
      return bySourceId(read('ne_id'));
    case CategoryTypes.CUSTOM:
      return bySourceId(read('uuid'));
    default:
      return null;
  }
}

/** The closest match wins: country and unit, a country without units, any part of it, another code of a country. */
function findCountry(
  locations: readonly QVStaticLocation[],
  country: Code,
  unit: Code,
): QVStaticLocation | null {
  if (!country) return null;
  const countries = locations.filter((location) => location.locationType === LocationTypes.COUNTRY);
  const parts = countries.filter((location) => codeOf(location.adm0_a3) === country);
  return (
    parts.find((location) => unit && codeOf(location.gu_a3) === unit) ??
    parts.find((location) => !location.gu_a3) ??
    parts[0] ??
    countries.find((location) =>
      allCodes(null, location.alt_adm0_a3).some((code) => codeOf(code) === country),
    ) ??
    null
  );
}

/** Codes are compared whole and without regard to case. Feature ids may be numbers. */
function codeOf(value: unknown): Code {
  return value === undefined || value === null || value === '' ? null : String(value).trim().toLowerCase();
}
