import { useEffect, useMemo, useRef } from 'react';
import type { MapViewManager } from '@/map/MapViewManager';
import type { MapFeature, Point, Press } from '@/platform/map-view';
import { useSettled } from '@/quiz/controls/useSettled';
import { usePreparedPlaces } from '@/quiz/map/usePressedPlace';
import { BorderHopManager } from './BorderHopManager';

type Lookup = Pick<MapViewManager, 'getExactFeatureForMapPoint' | 'getFeatureForMapPoint'>;

/** Hops to the country under the finger, or if that can't be to one near it: small ones are hard to hit. */
export function useHop(
  map: Lookup,
  isRunning: boolean,
  onHop: (at: Point) => void,
): (press: Press) => Promise<void> {
  const category = useMemo(() => BorderHopManager.getCountriesCategory(), []);
  usePreparedPlaces(category);
  const lookup = useRef<AbortController>(null);
  const isSettled = useSettled(isRunning);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a tap belongs to its leg
  useEffect(() => () => lookup.current?.abort(), [isRunning]);

  return async ({ point }) => {
    if (!category || !isRunning || !isSettled()) return;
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
    if (hopTo(await map.getExactFeatureForMapPoint(category, point))) return;
    const { selectedFeature } = await map.getFeatureForMapPoint(category, point, signal);
    hopTo(selectedFeature);
  };
}
