import { useEffect, useEffectEvent, useState } from 'react';
import type { MapCamera, ZoomPadding } from '@/core/geo/MapCamera';
import { MapUtils } from '@/core/geo/MapUtils';
import { MapStyleFactory } from '@/map/MapStyleFactory';
import { MapViewManager } from '@/map/MapViewManager';

interface Wishes {
  /** How much of the map the screen's controls cover. */
  padding: ZoomPadding;
  /** The style is made again whenever this text changes. While it is null, the map keeps its last style. */
  look: string | null;
  /** Returns the style as JSON text. */
  write: (factory: MapStyleFactory) => string;
  /** The first camera. Default: the whole region of the category. */
  start?: MapCamera;
}

interface ScreenStyle {
  text: string;
  /** Shows the whole region. */
  camera: MapCamera;
}

export type ScreenMapState = ReturnType<typeof useScreenMap>;

/**
 * The state of a screen's map, for its `ScreenMap`. `factory` makes its styles, `manager` moves its camera and finds
 * what a press means, and `isDrawn` tells whether it is visible.
 */
export function useScreenMap({ padding, look, write, start }: Wishes) {
  const [factory] = useState(() => new MapStyleFactory());
  const [manager] = useState(() => new MapViewManager(padding, factory));
  const [style, setStyle] = useState<ScreenStyle | null>(null);
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    manager.zoomPadding = padding;
  }, [manager, padding]);
  useEffect(() => () => manager.clearTimeouts(), [manager]);
  const changeStyle = useEffectEvent(() => {
    const text = write(factory);
    setStyle({ text, camera: MapUtils.getMapCameraForZoomInfo(factory.getZoomInfo(), padding) });
  });
  useEffect(() => {
    if (look !== null) changeStyle();
  }, [look]);
  return { style, factory, manager, start, isDrawn, setIsDrawn };
}
