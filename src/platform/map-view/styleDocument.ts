import { Logger } from '../logger';

/** A layer as far as this module looks at it; the map library judges the rest. */
export interface StyleLayer {
  id: string;
  type: string;
  source?: string;
  'source-layer'?: string;
  minzoom?: number;
  maxzoom?: number;
  filter?: unknown;
  paint?: Record<string, unknown>;
  layout?: Record<string, unknown>;
}

export interface StyleDocument {
  sources: Record<string, object>;
  layers: StyleLayer[];
}

/** Reads a style's JSON text. Layers without an id or a type and those of a repeated id are left out. */
export function parseStyle(text: string): StyleDocument {
  const { sources, layers }: { sources?: unknown; layers?: unknown } = JSON.parse(text);
  const ids = new Set<string>();
  const usable = (Array.isArray(layers) ? layers : []).filter((layer: unknown): layer is StyleLayer => {
    const good = isLayer(layer) && !ids.has(layer.id);
    if (good) ids.add(layer.id);
    else Logger.warn('[MAP] parseStyle:left out', layer);
    return good;
  });
  return { sources: isRecord(sources) ? sources : {}, layers: usable };
}

function isLayer(layer: unknown): layer is StyleLayer {
  return (
    typeof layer === 'object' &&
    layer !== null &&
    'id' in layer &&
    typeof layer.id === 'string' &&
    'type' in layer &&
    typeof layer.type === 'string'
  );
}

function isRecord(value: unknown): value is Record<string, object> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
