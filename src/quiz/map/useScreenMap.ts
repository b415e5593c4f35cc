import { useEffect, useState } from 'react';
import type { MapCamera, ZoomPadding } from '@/core/geo/MapCamera';
import { MapStyleFactory } from '@/map/MapStyleFactory';
import { MapViewManager } from '@/map/MapViewManager';
import { useMapStyle } from '@/map/useMapStyle';

interface Wishes {
  /** How much of the map the screen's controls cover. */
  padding: ZoomPadding;
  /** The style is written again whenever this text changes; null writes none. */
  look: string | null;
  /** Returns the address of a style file, or the style itself as JSON text. */
  write: (factory: MapStyleFactory) => Promise<string | null> | string | null;
  /** The first camera. Default: the whole region of the category. */
  start?: MapCamera;
}

export type ScreenMapState = ReturnType<typeof useScreenMap>;

/**
 * The state of a screen's map, for its `ScreenMap`. `factory` writes its styles, `manager` moves its camera and finds
 * what a press means, and `isDrawn` tells whether it is visible.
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
