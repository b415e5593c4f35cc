import { useEffect, useState } from 'react';
import type { MapCamera, ZoomPadding } from '@/core/geo/MapCamera';
import { MapStyleFactory } from '@/map/MapStyleFactory';
import { MapViewManager } from '@/map/MapViewManager';
import { useMapStyle } from '@/map/useMapStyle';

interface Wishes {
  /** What the screen's controls cover of the map. */
  padding: ZoomPadding;
  /** Another text has the style written anew; with null there is nothing to show yet. */
  look: string | null;
  /** Gives the address of a style file, or the style itself as JSON text. */
  write: (factory: MapStyleFactory) => Promise<string | null> | string | null;
  /** Where the map starts, if not on the whole region of its category. */
  start?: MapCamera;
}

export type ScreenMapState = ReturnType<typeof useScreenMap>;

/**
 * The map of a screen, for its `ScreenMap`: who writes its styles (`factory`), who moves its camera and finds what a
 * press means (`manager`), and how far it is (`isDrawn`).
 */
export function useScreenMap({ padding, look, write, start }: Wishes) {
  const [factory] = useState(() => new MapStyleFactory());
  const [manager] = useState(() => new MapViewManager(padding, factory));
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    manager.zoomPadding = padding;
  }, [manager, padding]);
  useEffect(() => () => manager.clearTimeouts(), [manager]);
  const style = useMapStyle(factory, padding, look, async () => write(factory));
  return { ...style, factory, manager, start, isDrawn, setIsDrawn };
}
