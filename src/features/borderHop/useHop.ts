/*
 * Turns a press on the map into a hop. What lies under the finger is read at once, a lookup for
 * the pressed point is awaited, and `chooseHop` decides between the results. The chosen country
 * goes to `BorderHopManager` before `onHop` gets the point.
 */
import { useEffect, useMemo, useRef } from 'react';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { Point, Press } from '@/platform/map-view';
import { usePreparedPlaces } from '@/quiz/map/usePressedPlace';
import type { ScreenMapState } from '@/quiz/map/useScreenMap';
import { store } from '@/store/store';
import { BorderHopManager } from './BorderHopManager';
import { chooseHop } from './chooseHop';

/** Gives a function that goes to the country the player has pressed. */
export function useHop(
  map: ScreenMapState,
  isRunning: boolean,
  onHop: (at: Point) => void,
): (press: Press) => Promise<void> {
  const category = useMemo(() => BorderHopManager.getCountriesCategory(), []);
  usePreparedPlaces(category, map);
  // Kept in a ref so that a press can abort the lookup of an earlier render.
  const lookup = useRef<AbortController>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a tap only counts for the leg in which it was made
  useEffect(() => () => lookup.current?.abort(), [isRunning]);

  return async ({ point }) => {
    if (!category || !isRunning) return;
    lookup.current?.abort();
    lookup.current = new AbortController();
    // Held in a local constant, because a later press replaces the controller in the ref during
    // the await.
    const { signal } = lookup.current;
    const { mapView } = map.manager;
    const under = mapView?.queryAtPoint(point, category.sourceLayers) ?? [];
    const { destinationId } = store.getState().borderHop;
    const asked = QVStaticLocation.getById(destinationId);
    const { selectedFeature } = await map.manager.getFeatureForMapPoint(category, point, signal, { asked });
    const country = chooseHop(
      {
        under: under.flatMap((feature) => category.getLocationByFeature(feature) ?? []),
        near: selectedFeature && category.getLocationByFeature(selectedFeature),
      },
      destinationId,
      (id) => BorderHopManager.canHopTo(id),
    );
    // A lookup may still resolve after its abort, so the signal has to be checked again before
    // anything changes.
    if (signal.aborted || !country) return;
    BorderHopManager.tapCountry(country);
    onHop(point);
  };
}
