import { type ReactNode, useImperativeHandle, useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { EngineContext } from './context';
import { MapEngine } from './MapEngine';
import './mapView.css';
import type { MapViewProps } from './types';

const ALL_GESTURES = { pan: true, zoom: true };

/** A map that fills its parent element. Its children are sources with layers, markers and images. */
export function MapView({
  style,
  camera,
  active = true,
  isSpare = false,
  gestures = ALL_GESTURES,
  question,
  testID,
  ref,
  children,
  ...events
}: MapViewProps): ReactNode {
  const [engine] = useState(() => new MapEngine());
  useImperativeHandle(ref, () => engine, [engine]);
  useLayoutEffect(() => {
    engine.events = events;
  });
  const { pan, zoom } = gestures;
  useLayoutEffect(() => engine.setGestures({ pan, zoom }), [engine, pan, zoom]);
  useLayoutEffect(() => engine.setActive(active, isSpare), [engine, active, isSpare]);
  useLayoutEffect(() => engine.start(), [engine]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a changed camera counts with the next style
  useLayoutEffect(() => engine.showStyle(style, camera), [engine, style]);

  return (
    <div className="map-view" data-testid={testID} data-question={question ?? undefined}>
      <div className="map-view-host" ref={engine.attach} />
      <EngineContext value={engine}>{createPortal(children, engine.overlay)}</EngineContext>
    </div>
  );
}
