import { useEffect, useState } from 'react';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { MapStyleFactory } from './MapStyleFactory';
import { MapViewManager } from './MapViewManager';
import { useMapStyle } from './useMapStyle';

/**
 * What each screen with a map holds: who writes its styles, who moves its camera, and the style to show. `write` runs
 * again with each `key`; with null there is nothing to show yet.
 */
export function useScreenMap(
  zoomPadding: ZoomPadding,
  key: string | null,
  write: (factory: MapStyleFactory) => Promise<string | null>,
) {
  const [factory] = useState(() => new MapStyleFactory());
  const [manager] = useState(() => new MapViewManager(zoomPadding, factory));
  useEffect(() => {
    manager.zoomPadding = zoomPadding;
  }, [manager, zoomPadding]);
  useEffect(() => () => manager.clearTimeouts(), [manager]);
  return { factory, manager, ...useMapStyle(factory, zoomPadding, key, () => write(factory)) };
}
