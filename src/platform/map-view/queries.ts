import type { Map as LibraryMap, MapGeoJSONFeature, PointLike } from 'maplibre-gl';
import type { MapContent } from './MapContent';
import type { Box, MapFeature, Point, Position } from './types';

/** What is drawn at a point or in a box, topmost first. */
export function queryFeatures(
  map: LibraryMap,
  content: MapContent,
  where: PointLike | [PointLike, PointLike],
  layers?: readonly string[],
): MapFeature[] {
  const asked = layers?.flatMap((id) => content.mapIdOf(id) ?? []);
  if (asked?.length === 0) return [];
  const found = map.queryRenderedFeatures(where, asked && { layers: asked });
  return found.map((feature) => toFeature(feature, content.layerIdOf(feature.layer.id)));
}

/** False where two areas lie at the points whose source knows them by ids, such as countries. */
export function isSameArea(map: LibraryMap, a: Point, b: Point): boolean {
  const [first, second] = [a, b].map(
    (point) => map.queryRenderedFeatures(point).find(({ layer }) => layer.type === 'fill')?.id,
  );
  return first === undefined || second === undefined || first === second;
}

function toFeature(found: MapGeoJSONFeature, layer: string): MapFeature {
  const { POINTS: points } = found.properties;
  return {
    layer,
    properties: found.properties,
    // Worked out when asked for: most callers need the properties only.
    get geometry() {
      return found.geometry;
    },
    ...(typeof points === 'number' && { points }),
  };
}

export function boundsOf(map: LibraryMap): Box {
  const bounds = map.getBounds();
  return [bounds.getWest(), bounds.getSouth(), bounds.getEast(), bounds.getNorth()];
}

/** Where a place is drawn, on the given copy of the world. */
export function pointOf(map: LibraryMap, [longitude, latitude]: Position, copy: number): Point {
  const { x, y } = map.project([longitude + copy * 360, latitude]);
  return [x, y];
}

/** How many turns round the world bring a place nearest to the middle of the map. */
export function nearestCopy(map: LibraryMap, [longitude]: Position): number {
  return Math.round((map.getCenter().lng - longitude) / 360);
}
