import { useEffect, useEffectEvent, useState } from 'react';
import type { MapViewManager } from '@/map/MapViewManager';
import { onNextFrame } from '@/platform/nextFrame';

/**
 * Moves the camera with a round. `zoom` runs for each new `scene`; and with `isAnew` when nothing of the present view
 * counts any more, because the map has another style or the screen has been turned. The returned handlers belong to the
 * map view.
 */
export function useRoundCamera(manager: MapViewManager, scene: string, zoom: (isAnew: boolean) => unknown) {
  const [isWide, setIsWide] = useState(false);
  const zoomNow = useEffectEvent((isAnew: boolean) => void zoom(isAnew));
  // biome-ignore lint/correctness/useExhaustiveDependencies: on a turned screen the cards cover other parts
  useEffect(() => onNextFrame(() => zoomNow(true)), [isWide]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each scene has something else to show
  useEffect(() => {
    const cancel = onNextFrame(() => zoomNow(false));
    return () => {
      cancel();
      manager.clearTimeouts();
    };
  }, [manager, scene]);

  return {
    onLayout: (width: number, height: number) => setIsWide(width > height),
    // At once, so that the map loads no tiles of another view.
    onStyleLoaded: () => void zoom(true),
  };
}
