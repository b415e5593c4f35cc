import { useEffect, useRef } from 'react';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { MapConstants } from '@/core/geo/MapConstants';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { MapViewManager, PickOptions } from '@/map/MapViewManager';
import type { Press } from '@/platform/map-view';
import { usePrewarm } from '../runs/usePrewarm';
import type { ScreenMapState } from './useScreenMap';

/**
 * The points at which the first lookups take place, as shares of the width and height, and the ms between two of them.
 */
const REHEARSALS = [0.5, 0.3, 0.7, 0.4, 0.6];
const BETWEEN = 60;

/**
 * Looks up some places before the first tap. The first lookup is several times slower than later ones, as it indexes
 * the category, reads tiles and gets compiled.
 */
export function usePreparedPlaces(
  category: QVStaticCategory | null,
  { manager, isDrawn }: Pick<ScreenMapState, 'manager' | 'isDrawn'>,
): void {
  usePrewarm(() => void category?.getLocationByFeature({ properties: { ADM0_A3: 'FRA' } }));
  useEffect(() => {
    if (!isDrawn) return;
    const timers = REHEARSALS.map((share, i) =>
      setTimeout(
        () => {
          const { width, height } = manager;
          if (width && height) void manager.getFeatureForMapPoint(category, [share * width, share * height]);
        },
        (i + 1) * BETWEEN,
      ),
    );
    return () => timers.forEach(clearTimeout);
  }, [category, manager, isDrawn]);
}

export interface PressedPlace {
  /** Null if the press hit no area of the category. */
  location: QVStaticLocation | null;
  /** The pressed point, or the middle of the area if the press was only near it. */
  coordinate: Coordinate;
}

/**
 * Returns a function that finds the area of a category that a press means. It resolves to null if a newer press
 * follows, if `question` changes meanwhile, or if nothing is found on a map that is still loading.
 */
export function usePressedPlace(
  manager: MapViewManager,
  question?: string | null,
): (category: QVStaticCategory, press: Press, how?: PickOptions) => Promise<PressedPlace | null> {
  const lookup = useRef<AbortController>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question ends the lookup
  useEffect(() => () => lookup.current?.abort(), [question]);

  return async (category, { coordinate: [longitude, latitude], point }, how) => {
    lookup.current?.abort();
    lookup.current = new AbortController();
    const { signal } = lookup.current;
    const { selectedFeature, isExact } = await manager.getFeatureForMapPoint(category, point, signal, how);
    if (signal.aborted) return null;
    const location = selectedFeature && category.getLocationByFeature(selectedFeature);
    // The area may lie in a tile that is still loading.
    const source = MapConstants.getSourceForCategoryType(category.categoryType);
    if (!location && source && !manager.mapView?.hasLoaded(source)) return null;
    const coordinate = location && !isExact ? location.getCoordinates() : { latitude, longitude };
    return { location, coordinate };
  };
}
