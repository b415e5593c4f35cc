import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { useEngine } from './context';
import type { MapMarkerProps } from './types';

/** Content that stays at a place of the map. */
export function MapMarker({
  at: [longitude, latitude],
  anchor = 'bottom',
  standsClear = false,
  rank,
  zIndex,
  opacity,
  touchable = false,
  children,
}: MapMarkerProps): ReactNode {
  const engine = useEngine();
  const marker = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const element = marker.current;
    if (!element) return;
    engine.markers.set(element, { at: [longitude, latitude], anchor, standsClear, rank });
    return () => engine.markers.remove(element);
  }, [engine, longitude, latitude, anchor, standsClear, rank]);
  return (
    <div
      ref={marker}
      className="map-view-marker"
      style={{ zIndex, opacity, pointerEvents: touchable ? 'auto' : 'none' }}
    >
      {children}
    </div>
  );
}
