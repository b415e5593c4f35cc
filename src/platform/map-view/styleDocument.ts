import { Logger } from '../logger';

/** The fields of a layer that this code uses. The map library checks the others. */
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

/** The tiles are on the device, so fading in raster layers would only make the map flicker. */
const NO_FADING = { 'raster-fade-duration': 0 };

/** Parses a style. Invalid layers and those with a repeated id are left out. */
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
