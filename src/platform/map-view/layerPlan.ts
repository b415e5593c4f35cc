import { same } from './same';
import type { StyleLayer } from './styleDocument';
import type { LayerProps } from './types';

/** A layer that a screen declares, inside its source. */
export type DeclaredLayer = LayerProps & { source: string };

/** A layer on the map. A screen knows it by the layer's own id, the map by `mapId`. */
export interface DrawnLayer {
  mapId: string;
  layer: StyleLayer;
}

/**
 * The whole drawing, bottom to top: the style with the declared filters in it, then the other layers. A layer that
 * matches nothing comes with its first filter that may, since each one costs time at every tile. Then it stays.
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

/** Screens and styles look for this value where there is nothing to show for now. */
const IMPOSSIBLE = 'impossiblevalue';

function matchesNothing({ filter }: StyleLayer): boolean {
  return Array.isArray(filter) && filter[0] === '==' && filter[2] === IMPOSSIBLE;
}

/**
 * Areas that a layer loses are drawn until all tiles are made anew, while a colour changes at once. So they turn
 * transparent, unless another layer takes them over: its colour comes with the new tiles, without a gap.
 */
function paintOfEmptied(layer: StyleLayer, old: StyleLayer, all: readonly StyleLayer[]): StyleLayer['paint'] {
  if (matchesNothing(old)) return old.paint;
  const isTakenOver = all.some(({ filter }) => same(filter, old.filter));
  return isTakenOver ? layer.paint : { ...layer.paint, [`${layer.type}-opacity`]: 0 };
}

/** Nobody sees whether such a layer has its new filter yet. */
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
 * Finds for each wanted layer the drawn one that it can go on with. Most ids of a style are new at each
 * build, so layers that keep no id are known by what they draw; then only their paint changes.
 */
export function matchLayers(
  drawn: readonly DrawnLayer[],
  wanted: readonly StyleLayer[],
  /** Ids that the map has given to yet other layers. */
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

/** Type and place of the data can't be changed on a drawn layer. */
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
