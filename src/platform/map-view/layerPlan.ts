import { same } from './same';
import type { StyleLayer } from './styleDocument';
import type { LayerProps } from './types';

/** A layer that a screen declares, with its source. */
export type DeclaredLayer = LayerProps & { source: string };

/** A layer of the map. The screen uses the layer's own id, the map uses `mapId`. */
export interface DrawnLayer {
  mapId: string;
  layer: StyleLayer;
}

/**
 * All layers from bottom to top: those of the style, with the filters that the screen declares, then the screen's own.
 * A layer whose filter matches nothing is added only when it first matches something, because every layer costs time
 * for each tile. After that it stays.
 */
export function planLayers(
  style: readonly StyleLayer[],
  declared: readonly DeclaredLayer[],
  drawn: readonly DrawnLayer[] = [],
): StyleLayer[] {
  const wishes = new Map(declared.map((layer) => [layer.id, layer]));
  const styled = style.map((layer) => {
    const wish = wishes.get(layer.id);
    if (!wish) return layer;
    wishes.delete(layer.id);
    return { ...layer, ...dataOf(wish) };
  });
  const present = new Map(drawn.map(({ layer }) => [layer.id, layer]));
  const all = [...styled, ...Array.from(wishes.values(), toStyleLayer)];
  return all.flatMap((layer) => {
    if (!matchesNothing(layer)) return layer;
    const old = present.get(layer.id);
    return old ? { ...layer, paint: paintOfEmptied(layer, old, all) } : [];
  });
}

/** Screens and styles use this value in filters that should match nothing. */
const IMPOSSIBLE = 'impossiblevalue';

function matchesNothing({ filter }: StyleLayer): boolean {
  return Array.isArray(filter) && filter[0] === '==' && filter[2] === IMPOSSIBLE;
}

/**
 * The colours of a layer that matches nothing any more. Its areas are drawn until all tiles have been computed again,
 * so it becomes transparent at once. If another layer takes over its areas, it keeps its colour until the other one is
 * drawn.
 */
function paintOfEmptied(layer: StyleLayer, old: StyleLayer, all: readonly StyleLayer[]): StyleLayer['paint'] {
  if (matchesNothing(old)) return old.paint;
  const isTakenOver = all.some(({ filter }) => same(filter, old.filter));
  return isTakenOver ? layer.paint : { ...layer.paint, [`${layer.type}-opacity`]: 0 };
}

/** Whether a layer is invisible, so that its new filter can wait. */
export function isPutOut(layer: StyleLayer): boolean {
  return matchesNothing(layer) && layer.paint?.[`${layer.type}-opacity`] === 0;
}

function toStyleLayer(layer: DeclaredLayer): StyleLayer {
  const { id, type, source, paint, layout } = layer;
  return { id, type, source, ...dataOf(layer), paint: { ...paint }, layout: { ...layout } };
}

function dataOf({ sourceLayer, filter }: DeclaredLayer): Partial<StyleLayer> {
  return {
    ...(sourceLayer !== undefined && { 'source-layer': sourceLayer }),
    ...(filter !== undefined && { filter }),
  };
}

/**
 * Finds an existing layer for each wanted one. Most ids in a style are new each time, so layers are also recognised by
 * what they draw; then only their colours have to change.
 */
export function matchLayers(
  drawn: readonly DrawnLayer[],
  wanted: readonly StyleLayer[],
  /** Ids of further layers on the map, which can't be used. */
  otherIds: readonly string[] = [],
): DrawnLayer[] {
  const byId = new Map(drawn.map((entry) => [entry.layer.id, entry]));
  const kept = new Map<StyleLayer, string>();
  for (const layer of wanted) {
    const old = byId.get(layer.id);
    if (!old || !isOfOneKind(old.layer, layer)) continue;
    kept.set(layer, old.mapId);
    byId.delete(layer.id);
  }
  const left = new Map<string, string[]>();
  for (const { layer, mapId } of byId.values()) {
    const key = describe(layer);
    left.set(key, [...(left.get(key) ?? []), mapId]);
  }
  const taken = new Set([...drawn.map((entry) => entry.mapId), ...otherIds]);
  return wanted.map((layer) => {
    const mapId = kept.get(layer) ?? left.get(describe(layer))?.shift() ?? freeId(layer.id, taken);
    taken.add(mapId);
    return { mapId, layer };
  });
}

/** A layer's type and source can't be changed. */
function isOfOneKind(a: StyleLayer, b: StyleLayer): boolean {
  return a.type === b.type && a.source === b.source && a['source-layer'] === b['source-layer'];
}

function describe(layer: StyleLayer): string {
  const { type, source, filter, minzoom, maxzoom } = layer;
  return JSON.stringify([type, source, layer['source-layer'], filter, minzoom, maxzoom]);
}

function freeId(id: string, taken: ReadonlySet<string>): string {
  let free = id;
  for (let count = 2; taken.has(free); count++) free = `${id} ${count}`;
  return free;
}
