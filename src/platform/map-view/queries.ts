import type { Map as LibraryMap, MapGeoJSONFeature, PointLike } from 'maplibre-gl';
import type { MapContent } from './MapContent';
import type { Box, MapFeature, Point, Position } from './types';

/** Finds the features that are drawn at a point or in a box, the topmost first. */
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

/** Whether two points are in the same area. Only works for areas with ids, such as countries; otherwise gives true. */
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
    // Computed only when it is read, because most callers need only the properties.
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

/** The point where a place is drawn, on the copy of the world on which it is closest to the middle of the map. */
export function pointOf(map: LibraryMap, [longitude, latitude]: Position): Point {
  const copy = Math.round((map.getCenter().lng - longitude) / 360);
  const { x, y } = map.project([longitude + copy * 360, latitude]);
  return [x, y];
}
