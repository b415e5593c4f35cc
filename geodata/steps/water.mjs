/*
 * Draws lakes and rivers for each zoom level from two shapefiles and an authored list of lakes.
 * The shores are found once, before the loop, because each level takes its lakes from
 * all-lakes.json. Each level overwrites lakes.json and rivers.json, so they must be read before
 * the next one begins.
 */
import path from 'node:path';
import { detailLevel } from '../lib/detail.mjs';
import { authored, readJson, sources, work, writeJson } from '../lib/files.mjs';
import { mapshaper } from '../lib/mapshaper.mjs';
import { cutTiles, writeArchive } from '../lib/tiler.mjs';

const MAX_ZOOM = 5;
const DETAIL = [25000, 12000, 6000, 3000, 1500, 500]; // metres, by zoom level
const SMALLEST_LAKE = [8000, 2500, 800, 200, 60, 15]; // square kilometres, by zoom level
const LEAST_RIVER = [4, 5, 6, 7, 8, 10]; // highest scale rank drawn, by zoom level

/** Builds the archive "water": rivers, and lakes with the codes of the countries on their shores. */
export default function waterTiles() {
  const folder = path.join(sources, 'debian/usr/share/magics/10m');
  findShores(path.join(folder, 'ne_10m_ocean.shp'));
  const tiles = new Map();
  for (let zoom = 0; zoom <= MAX_ZOOM; zoom++) {
    const simplify = `-simplify interval=${DETAIL[zoom]} keep-shapes`;
    // At zoom level 0 the condition reads this.area > 8000e6: the suffix turns square kilometres
    // into square metres. It comes before simplifying, which would alter the areas.
    mapshaper(
      '-i all-lakes.json',
      ['-filter', `this.area > ${SMALLEST_LAKE[zoom]}e6`],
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
    // Shores CHE and DEU become { CHE: 1, DEU: 1 }, and a code listed twice still makes one
    // property.
    const lakes = readJson(work, 'lakes.json').features.map(({ geometry, properties }) => ({
      geometry,
      properties: Object.fromEntries(properties.shores.map((country) => [country, 1])),
    }));
    // Ranks below 3 are raised to 3, while a 5 stays 5.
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

/** Finds the countries around each lake: work/all-lakes.json. */
function findShores(ocean) {
  // Alpine lakes that the source lacks.
  const missing = Object.values(readJson(authored, 'lakes.json')).map((ring) => ({
    type: 'Feature',
    properties: {},
    geometry: { type: 'Polygon', coordinates: [[...ring, ring[0]]] },
  }));
  writeJson(path.join(work, 'missing-lakes.json'), { type: 'FeatureCollection', features: missing });
  // Lakes are what the ocean layer holds besides the ocean. Their fields are dropped before the
  // merge, and the join then adds shores. The calc expression contains spaces, so it is appended
  // after the split to stay one argument.
  mapshaper(
    ['-i', ocean, 'name=lakes'],
    ['-filter', `featurecla != "Ocean" && this.area > ${SMALLEST_LAKE.at(-1)}e6`],
    '-explode',
    '-filter-fields',
    '-i missing-lakes.json name=missing',
    '-merge-layers target=lakes,missing name=lakes force',
    `-join countries-${detailLevel(MAX_ZOOM, MAX_ZOOM)}.json target=lakes`
      .split(' ')
      .concat('calc=shores = collect(adm0_a3)'),
    '-o all-lakes.json format=geojson precision=0.0001 force target=lakes',
  );
}
