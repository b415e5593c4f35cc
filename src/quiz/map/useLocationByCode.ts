import { useMemo } from 'react';
import type { ResultStatus } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';

const FLAG_HEIGHT = MapConstants.ANNOTATION_DIMENSIONS.HEIGHT_RESULT_FLAG;

export type LocationByCode = ReadonlyMap<string, QVStaticLocation>;

/** The countries of a category by the codes in the map's tiles. If several share a code, the first one counts. */
export function useLocationByCode(category: QVStaticCategory | null): LocationByCode {
  return useMemo(() => {
    const byCode = new Map<string, QVStaticLocation>();
    for (const location of category?.getLocationsFiltered() ?? []) {
      for (const code of location.getAdm0A3s()) if (!byCode.has(code)) byCode.set(code, location);
    }
    return byCode;
  }, [category]);
}

/** The marker with a country's name and flag. */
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
