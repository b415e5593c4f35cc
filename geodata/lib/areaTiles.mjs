import { areaCategories, mapIdsOf } from './authoredAreas.mjs';
import { readJson, work } from './files.mjs';
import { pointCount } from './geometry.mjs';
import { cutTiles, writeArchive } from './tiler.mjs';

const asked = new Set(areaCategories.flatMap(({ areas }) => areas));

/**
 * Cuts seas or mountain ranges into the archive of that name. `draw` writes the shapes of a zoom level, with their key
 * as id, into a work file of the given name. Areas that no category asks for are left out.
 */
export function cutAreaTiles(source, areas, maxZoom, draw) {
  const ids = new Map(areas.filter(({ key }) => asked.has(key)).map((area) => [area.key, mapIdsOf(area)]));
  const tiles = new Map();
  let points;
  for (let zoom = maxZoom; zoom >= 0; zoom--) {
    const file = `${source}-${zoom}.json`;
    draw(zoom, file);
    const features = readJson(work, file).features.filter(({ properties }) => ids.has(properties.key));
    points ??= new Map(features.map(({ properties, geometry }) => [properties.key, pointCount(geometry)]));
    for (const feature of features) {
      const { key } = feature.properties;
      feature.properties = { ...ids.get(key), POINTS: points.get(key) };
    }
    for (const [key, tile] of cutTiles([{ name: source, features }], zoom)) tiles.set(key, tile);
  }
  writeArchive(source, tiles);
}
