import { useMemo } from 'react';
import type { ResultStatus } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';

const FLAG_HEIGHT = MapConstants.ANNOTATION_DIMENSIONS.HEIGHT_RESULT_FLAG;

export type LocationByCode = ReadonlyMap<string, QVStaticLocation>;

/** The countries of a category by the codes of the map's tiles; of several with one code the first. */
export function useLocationByCode(category: QVStaticCategory | null): LocationByCode {
  return useMemo(() => {
    const byCode = new Map<string, QVStaticLocation>();
    for (const location of category?.getLocationsFiltered() ?? []) {
      for (const code of location.getAdm0A3s()) if (!byCode.has(code)) byCode.set(code, location);
    }
    return byCode;
  }, [category]);
}

/** Name and flag of a country on the map. */
export const markCountry = (
  uuid: string,
  status: ResultStatus,
  country: QVStaticLocation | undefined,
): MapAnnotation | null =>
  country
    ? MapUtils.getResultAnnotation(
        uuid,
        status,
        country.title,
        0,
        country.getCoordinates(),
        country.getCountryFlagView(FLAG_HEIGHT),
        country.getCountryFlagWidth(FLAG_HEIGHT),
      )
    : null;
