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

/** Tiles lie on the device: letting their pictures fade in would only make a map that returns flicker. */
const NO_FADING = { 'raster-fade-duration': 0 };

/** Reads a style's JSON text. What is no layer, or repeats the id of one, is left out. */
export function parseStyle(text: string): StyleDocument {
  const { sources, layers }: { sources?: unknown; layers?: unknown } = JSON.parse(text);
  const byId = new Map<string, StyleLayer>();
  for (const layer of Array.isArray(layers) ? layers : []) {
    if (!isLayer(layer) || byId.has(layer.id)) Logger.warn('[MAP] parseStyle:left out', layer);
    else if (layer.type === 'raster')
      byId.set(layer.id, { ...layer, paint: { ...NO_FADING, ...layer.paint } });
    else byId.set(layer.id, layer);
  }
  return { sources: isRecord(sources) ? sources : {}, layers: [...byId.values()] };
}

function isLayer(layer: unknown): layer is StyleLayer {
  return isRecord(layer) && typeof layer.id === 'string' && typeof layer.type === 'string';
}

function isRecord(value: unknown): value is Record<string, object> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
