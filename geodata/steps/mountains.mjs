import path from 'node:path';
import { contours } from 'd3-contour';
import { areaLists, numberOf, roughOutlines } from '../lib/authoredAreas.mjs';
import { readJson, work, writeJson } from '../lib/files.mjs';
import { pointCount } from '../lib/geometry.mjs';
import { HEIGHT, readHeights, smooth, toDegrees, WIDTH } from '../lib/heights.mjs';
import { mapshaper } from '../lib/mapshaper.mjs';
import { cutTiles, writeArchive } from '../lib/tiler.mjs';

const MAX_ZOOM = 6;
const DETAIL = [30000, 15000, 8000, 5000, 3000, 1500, 800]; // metres, by zoom level

/** The archive "mountains": the part of each rough outline that lies above the range's own height. */
export default function mountainTiles() {
  const areas = areaLists('mountains').flatMap((list) => list.areas.filter(({ ref }) => !ref));
  const land = smooth(readHeights(), 3);
  const features = [];
  for (const height of new Set(areas.map((area) => area.height))) {
    const [{ coordinates }] = contours().size([WIDTH, HEIGHT]).thresholds([height])(land);
    const above = coordinates.map((rings) => rings.map((ring) => ring.map(toDegrees)));
    const geometry = { type: 'MultiPolygon', coordinates: above };
    writeJson(path.join(work, 'above.json'), { type: 'Feature', properties: {}, geometry });
    const rough = roughOutlines(areas.filter((area) => area.height === height));
    writeJson(path.join(work, 'rough.json'), { type: 'FeatureCollection', features: rough });
    mapshaper(
      '-i rough.json',
      '-clip above.json',
      '-filter-islands min-area=1500km2',
      '-filter-fields key',
      '-o high.json format=geojson force',
    );
    features.push(...readJson(work, 'high.json').features);
  }
  writeJson(path.join(work, 'ranges.json'), { type: 'FeatureCollection', features });
  const tiles = new Map();
  let points;
  for (let zoom = MAX_ZOOM; zoom >= 0; zoom--) {
    mapshaper(
      '-i ranges.json',
      '-clean overlap-rule=min-area',
      `-simplify interval=${DETAIL[zoom]} keep-shapes`,
      `-o mountains-${zoom}.json format=geojson precision=0.0001 force`,
    );
    const simple = readJson(work, `mountains-${zoom}.json`).features;
    points ??= new Map(simple.map(({ properties, geometry }) => [properties.key, pointCount(geometry)]));
    for (const feature of simple) {
      const { key } = feature.properties;
      feature.properties = { ne_id: numberOf(key), POINTS: points.get(key) };
    }
    for (const [key, tile] of cutTiles([{ name: 'mountains', features: simple }], zoom)) tiles.set(key, tile);
  }
  writeArchive('mountains', tiles);
}
