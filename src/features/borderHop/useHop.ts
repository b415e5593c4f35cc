import { useEffect, useMemo, useRef } from 'react';
import type { MapFeature, Point, Press } from '@/platform/map-view';
import { usePreparedPlaces } from '@/quiz/map/usePressedPlace';
import type { ScreenMapState } from '@/quiz/map/useScreenMap';
import { BorderHopManager } from './BorderHopManager';

/** Hops to the country under the finger, or if that can't be to one near it: small ones are hard to hit. */
export function useHop(
  map: ScreenMapState,
  isRunning: boolean,
  onHop: (at: Point) => void,
): (press: Press) => Promise<void> {
  const category = useMemo(() => BorderHopManager.getCountriesCategory(), []);
  usePreparedPlaces(category, map);
  const lookup = useRef<AbortController>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a tap belongs to its leg
  useEffect(() => () => lookup.current?.abort(), [isRunning]);

  return async ({ point }) => {
    if (!category || !isRunning) return;
    lookup.current?.abort();
    lookup.current = new AbortController();
    const { signal } = lookup.current;
    const hopTo = (feature: MapFeature | null): boolean => {
      const country = feature && category.getLocationByFeature(feature);
      if (signal.aborted || !country || !BorderHopManager.canHopTo(country.uuid)) return false;
      BorderHopManager.tapCountry(country);
      onHop(point);
      return true;
    };
    if (hopTo(await map.manager.getExactFeatureForMapPoint(category, point))) return;
    const { selectedFeature } = await map.manager.getFeatureForMapPoint(category, point, signal);
    hopTo(selectedFeature);
  };
}
