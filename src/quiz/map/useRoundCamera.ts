import { useEffect, useEffectEvent, useState } from 'react';
import type { MapViewManager } from '@/map/MapViewManager';
import { onNextFrame } from '@/platform/nextFrame';

/**
 * Moves the camera with a round: `zoom` runs for each new `scene` and style, and when the screen is turned. The
 * returned handlers belong to the map view.
 */
export function useRoundCamera(manager: MapViewManager, scene: string, zoom: () => unknown) {
  const [loadedStyles, setLoadedStyles] = useState(0);
  const [isWide, setIsWide] = useState(false);
  const zoomNow = useEffectEvent(() => void zoom());
  // biome-ignore lint/correctness/useExhaustiveDependencies: on a turned screen the cards cover other parts
  useEffect(() => onNextFrame(() => manager.defaultZoom(null, 'turned')), [manager, isWide]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these gives the map something else to show
  useEffect(() => {
    const cancel = onNextFrame(zoomNow);
    return () => {
      cancel();
      manager.clearTimeouts();
    };
  }, [manager, scene, loadedStyles, isWide]);

  return {
    onLayout: (width: number, height: number) => setIsWide(width > height),
    onStyleLoaded: () => setLoadedStyles((count) => count + 1),
  };
}
