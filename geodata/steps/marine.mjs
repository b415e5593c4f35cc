import path from 'node:path';
import { cutAreaTiles } from '../lib/areaTiles.mjs';
import { seas } from '../lib/authoredAreas.mjs';
import { readJson, work, writeJson } from '../lib/files.mjs';
import { mapshaper } from '../lib/mapshaper.mjs';

const MAX_ZOOM = 5;
const SMALLEST_PART = [20000, 5000, 1000, 300, 60, 15]; // square kilometres, by zoom level

/**
 * Builds the archive "marine". The land is cut out of the rough outlines, so that coasts match the countries exactly.
 */
export default function marineTiles() {
  const drawn = seas.filter(({ outline }) => outline).map(toFeature);
  writeJson(path.join(work, 'rough.json'), { type: 'FeatureCollection', features: drawn });
  mapshaper('-i rough.json', '-clean overlap-rule=max-id', '-o seas.json format=geojson force');
  const pieces = readJson(work, 'seas.json').features;
  const joined = seas
    // Joined seas must not overlap each other here, and retired ones would.
    .filter(({ joins, retired }) => joins && !retired)
    .flatMap(({ key, joins }) =>
      pieces
        .filter(({ properties }) => joins.includes(properties.key))
        .map((piece) => ({ ...piece, properties: { key } })),
    );
  writeJson(path.join(work, 'joined.json'), { type: 'FeatureCollection', features: joined });
  cutAreaTiles('marine', seas, MAX_ZOOM, (zoom, file) => {
    const finish = [`-erase land-${zoom}.json`, `-filter-islands min-area=${SMALLEST_PART[zoom]}km2`];
    mapshaper('-i seas.json', ...finish, `-o ${file} format=geojson precision=0.0001 force`);
    mapshaper(
      '-i joined.json',
      '-dissolve key',
      ...finish,
      '-o whole.json format=geojson precision=0.0001 force',
    );
    const features = [file, 'whole.json'].flatMap((name) => readJson(work, name).features);
    writeJson(path.join(work, file), { type: 'FeatureCollection', features });
  });
}

/** An outline is one ring, or a list of rings. */
function toFeature({ key, outline }) {
  const rings = typeof outline[0][0] === 'number' ? [outline] : outline;
  const coordinates = rings.map((ring) => [[...ring, ring[0]]]);
  return { type: 'Feature', properties: { key }, geometry: { type: 'MultiPolygon', coordinates } };
}
