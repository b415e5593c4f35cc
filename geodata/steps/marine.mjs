import path from 'node:path';
import { areaLists, numberOf, roughOutlines } from '../lib/authoredAreas.mjs';
import { readJson, work, writeJson } from '../lib/files.mjs';
import { pointCount } from '../lib/geometry.mjs';
import { mapshaper } from '../lib/mapshaper.mjs';
import { cutTiles, writeArchive } from '../lib/tiler.mjs';

const MAX_ZOOM = 5;

/** The archive "marine": rough outlines without the land in them, so that coasts match the countries exactly. */
export default function marineTiles() {
  const areas = areaLists('marine').flatMap((list) => list.areas.filter(({ ref }) => !ref));
  writeJson(path.join(work, 'rough.json'), { type: 'FeatureCollection', features: roughOutlines(areas) });
  const tiles = new Map();
  let points;
  for (let zoom = MAX_ZOOM; zoom >= 0; zoom--) {
    mapshaper(
      '-i rough.json',
      // A gulf belongs to itself, not to the sea around it.
      '-clean overlap-rule=min-area',
      `-erase countries-${zoom}.json`,
      '-filter-islands min-area=300km2',
      `-o marine-${zoom}.json format=geojson precision=0.0001 force`,
    );
    const { features } = readJson(work, `marine-${zoom}.json`);
    points ??= new Map(features.map(({ properties, geometry }) => [properties.key, pointCount(geometry)]));
    for (const feature of features) {
      const { key } = feature.properties;
      feature.properties = { ne_id: numberOf(key), POINTS: points.get(key) };
    }
    for (const [key, tile] of cutTiles([{ name: 'marine', features }], zoom)) tiles.set(key, tile);
  }
  writeArchive('marine', tiles);
}
