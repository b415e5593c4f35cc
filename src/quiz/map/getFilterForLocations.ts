import { CategoryTypes } from '@/core/enumerations';
import { MapConstants } from '@/core/geo/MapConstants';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';

/** A filter as map styles write it. */
export type MapFilter = readonly [operator: string, ...values: unknown[]];

type FilterMaker = (category: QVStaticCategory, locations: readonly QVStaticLocation[]) => MapFilter[];

const FILTERS: Readonly<Record<string, FilterMaker | undefined>> = {
  [CategoryTypes.STATES]: ({ isoType, mapType }, locations) => {
    const country = MapConstants.getADM0_A3ForMapType(mapType);
    if (!isoType || !country) return [];
    return locations.flatMap((state) =>
      state.getIsos().map((iso): MapFilter => ['all', ['==', isoType, iso], ['==', 'adm0_a3', country]]),
    );
  },
  [CategoryTypes.COUNTRIES]: (_, locations) => locations.flatMap(findCountry),
  [CategoryTypes.MOUNTAINS]: (_, locations) => findByIds('wikidataid', locations, 'wikidataId'),
  [CategoryTypes.MARINE]: (_, locations) => findByIds('wikidataid', locations, 'wikidataId'),
  [CategoryTypes.CUSTOM]: (_, locations) => findByIds('uuid', locations, 'sourceId'),
};

/** Matches the areas of these locations in the map source of a category; null if there are none. */
export function getFilterForLocations(
  category: QVStaticCategory,
  locations: readonly QVStaticLocation[],
): MapFilter | null {
  const filters = FILTERS[category.categoryType]?.(category, locations) ?? [];
  return filters.length > 0 ? ['any', ...filters] : null;
}

/** A part of a country has a code of its own, but shares its country's code with the other parts. */
function findCountry(country: QVStaticLocation): MapFilter[] {
  const { adm0_a3, gu_a3 } = country;
  if (gu_a3) return [['all', ['==', 'ADM0_A3', adm0_a3], ['==', 'GU_A3', gu_a3]]];
  const codes = country.getAdm0A3s();
  return codes.length > 0 ? [['any', ...codes.map((code) => ['==', 'ADM0_A3', code])]] : [];
}

function findByIds(
  property: string,
  locations: readonly QVStaticLocation[],
  field: 'wikidataId' | 'sourceId',
): MapFilter[] {
  const ids = locations.flatMap((location) => location[field] || []);
  return ids.length > 0 ? [['any', ...ids.map((id) => ['==', property, id])]] : [];
}
