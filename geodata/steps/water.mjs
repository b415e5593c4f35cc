import path from 'node:path';
import { authored, readJson, sources, work } from '../lib/files.mjs';
import { mapshaper } from '../lib/mapshaper.mjs';
import { cutTiles, writeArchive } from '../lib/tiler.mjs';

const MAX_ZOOM = 5;
const DETAIL = [25000, 12000, 6000, 3000, 1500, 500]; // metres, by zoom level
const SMALLEST_LAKE = [8000, 2500, 800, 200, 60, 15]; // square kilometres, by zoom level
const LEAST_RIVER = [4, 5, 6, 7, 8, 10]; // highest scale rank drawn, by zoom level

/** Lakes of the Alps that the source leaves out. */
const MISSING_FROM = 4; // zoom level
const missingLakes = Object.values(readJson(authored, 'lakes.json')).map((ring) => ({
  type: 'Feature',
  properties: {},
  geometry: { type: 'Polygon', coordinates: [[...ring, ring[0]]] },
}));

/** The archive "water": lakes and rivers. */
export default function waterTiles() {
  const folder = path.join(sources, 'debian/usr/share/magics/10m');
  const tiles = new Map();
  for (let zoom = 0; zoom <= MAX_ZOOM; zoom++) {
    const simplify = `-simplify interval=${DETAIL[zoom]} keep-shapes`;
    mapshaper(
      ['-i', path.join(folder, 'ne_10m_ocean.shp'), 'name=lakes'],
      ['-filter', `featurecla != "Ocean" && this.area > ${SMALLEST_LAKE[zoom]}e6`],
      simplify,
      '-o lakes.json format=geojson precision=0.0001 force',
    );
    mapshaper(
      ['-i', path.join(folder, 'ne_10m_rivers_lake_centerlines.shp'), 'name=rivers'],
      ['-filter', `scalerank <= ${LEAST_RIVER[zoom]}`],
      '-dissolve2 scalerank',
      simplify,
      '-o rivers.json format=geojson precision=0.0001 force',
    );
    const lakes = readJson(work, 'lakes.json').features.map((lake) => ({ ...lake, properties: {} }));
    if (zoom >= MISSING_FROM) lakes.push(...missingLakes);
    const rivers = readJson(work, 'rivers.json').features.map((river) => ({
      ...river,
      properties: { scalerank: Math.max(3, river.properties.scalerank) },
    }));
    const layers = [
      { name: 'lakes', features: lakes },
      { name: 'rivers', features: rivers },
    ];
    for (const [key, tile] of cutTiles(layers, zoom)) tiles.set(key, tile);
  }
  writeArchive('water', tiles);
}
