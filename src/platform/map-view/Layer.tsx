import { type ReactNode, useContext, useLayoutEffect, useRef } from 'react';
import { SourceContext, useEngine } from './context';
import type { FeatureStatesProps, ImagesProps, LayerProps, SourceProps } from './types';

/** A source of the map's style, or one with shapes of its own. The layers inside it use it. */
export function Source({ id, data, children }: SourceProps): ReactNode {
  const engine = useEngine();
  useLayoutEffect(() => {
    if (!data) return;
    const remove = engine.content.addShapes(id, data);
    engine.change();
    return () => {
      remove();
      engine.change();
    };
  }, [engine, id, data]);
  return <SourceContext value={id}>{children}</SourceContext>;
}

/** Adds a layer to the map. Its empty element marks its place among the other layers. */
export function Layer(layer: LayerProps): ReactNode {
  const engine = useEngine();
  const source = useContext(SourceContext);
  const place = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const element = place.current;
    if (!element || source === null) return;
    engine.content.layers.set(element, { ...layer, source });
    engine.change();
    return () => {
      engine.content.layers.delete(element);
      engine.change();
    };
  });
  return <i ref={place} hidden />;
}

/**
 * Sets the values that layers read with "feature-state". They change with the next frame, while a new filter needs all
 * tiles to be computed again.
 */
export function FeatureStates({ sourceLayer, states }: FeatureStatesProps): ReactNode {
  const engine = useEngine();
  const source = useContext(SourceContext);
  useLayoutEffect(() => {
    if (source === null) return;
    const remove = engine.content.addStates({ source, sourceLayer, states });
    engine.change();
    return () => {
      remove();
      engine.change();
    };
  }, [engine, source, sourceLayer, states]);
  return null;
}

export function Images({ images }: ImagesProps): ReactNode {
  const engine = useEngine();
  useLayoutEffect(() => {
    engine.content.images = images;
  }, [engine, images]);
  return null;
}
