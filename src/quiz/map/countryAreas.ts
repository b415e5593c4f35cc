import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { MapFilter } from './getFilterForLocations';

/** The areas of a country on the map, by the code that each has for itself. */
export function areasOf(country: QVStaticLocation | null): readonly string[] {
  return country?.gu_a3 ? [country.gu_a3] : (country?.getAdm0A3s() ?? []);
}

/** France has its overseas departments on the map, which can be asked for by themselves. */
const PARTS: Readonly<Record<string, readonly string[]>> = {
  FRA: ['FRA', 'GUF', 'MTQ', 'GLP', 'REU', 'MYT'],
};

/** The same for countries with all that belongs to them, by their codes. */
export const areasOfCodes = (codes: readonly string[]) => codes.flatMap((code) => PARTS[code] ?? code);

/** The same for countries that a filter names. */
export function areasOfFilter(filter: MapFilter | null): readonly string[] {
  if (!filter) return [];
  const [operator, ...parts] = filter;
  if (operator === '==') {
    const [field, code] = parts;
    return field === 'GU_A3' ? [String(code)] : areasOfCodes([String(code)]);
  }
  const areas = parts.map((part) => areasOfFilter(part as MapFilter));
  // Of a part of a country both codes are named, its own last.
  return operator === 'all' ? (areas.at(-1) ?? []) : areas.flat();
}
