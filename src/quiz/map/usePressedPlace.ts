import { useEffect, useRef } from 'react';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { MapConstants } from '@/core/geo/MapConstants';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { MapViewManager } from '@/map/MapViewManager';
import type { Press } from '@/platform/map-view';
import { usePrewarm } from '../runs/usePrewarm';
import type { ScreenMapState } from './useScreenMap';

/** Shares of the width and height at which taps are rehearsed, and the ms between them. */
const REHEARSALS = [0.5, 0.3, 0.7, 0.4, 0.6];
const BETWEEN = 60;

/**
 * Finds places without a tap, since the first time takes several times as long: a category goes through all its places,
 * the map reads its tiles, the browser compiles. Better before a question than after an answer.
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
  /** Null where the category has no area. */
  location: QVStaticLocation | null;
  /** Where the answer counts: the pressed point, or the middle of an area that only lies near it. */
  coordinate: Coordinate;
}

/**
 * Finds out which area of a category a press means. Only the last press gets an answer, the others null; so does one
 * that is still looked up when `question` changes, and one that finds nothing on a map that isn't whole yet.
 */
export function usePressedPlace(
  manager: MapViewManager,
  question?: string | null,
): (
  category: QVStaticCategory,
  press: Press,
  /** Default true: small areas are easier to hit than what is around them. */
  how?: { tinyPriority: boolean },
) => Promise<PressedPlace | null> {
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
    // Tiles that are late may hold the very area.
    const source = MapConstants.getSourceForCategoryType(category.categoryType);
    if (!location && source && !manager.mapView?.hasLoaded(source)) return null;
    const coordinate = location && !isExact ? location.getCoordinates() : { latitude, longitude };
    return { location, coordinate };
  };
}
