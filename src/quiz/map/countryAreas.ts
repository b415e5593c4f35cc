import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { MapFilter } from './getFilterForLocations';

/** The codes of the areas that a country has on the map. */
export function areasOf(country: QVStaticLocation | null): readonly string[] {
  return country?.gu_a3 ? [country.gu_a3] : (country?.getAdm0A3s() ?? []);
}

/** Countries whose map areas include parts that can also be asked for separately. */
const PARTS: Readonly<Record<string, readonly string[]>> = {
  FRA: ['FRA', 'GUF', 'MTQ', 'GLP', 'REU', 'MYT'],
};

/** The codes of all areas of these countries, with their separate parts. */
export const areasOfCodes = (codes: readonly string[]) => codes.flatMap((code) => PARTS[code] ?? code);

/** The codes of all areas that a filter matches. */
export function areasOfFilter(filter: MapFilter | null): readonly string[] {
  if (!filter) return [];
  const [operator, ...parts] = filter;
  if (operator === '==') {
    const [field, code] = parts;
    return field === 'GU_A3' ? [String(code)] : areasOfCodes([String(code)]);
  }
  const areas = parts.map((part) => areasOfFilter(part as MapFilter));
  // The filter for a part of a country names the country first, then the part.
  return operator === 'all' ? (areas.at(-1) ?? []) : areas.flat();
}
