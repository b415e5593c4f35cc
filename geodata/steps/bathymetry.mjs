import path from 'node:path';
import { contours } from 'd3-contour';
import { readJson, work, writeJson } from '../lib/files.mjs';
import { HEIGHT, readHeights, smooth, WIDTH } from '../lib/heights.mjs';
import { mapshaper } from '../lib/mapshaper.mjs';
import { cutTiles, writeArchive } from '../lib/tiler.mjs';

const DEPTHS = [200, 1000, 2000, 3000, 4000, 5000, 6000, 7000, 8000, 9000, 10000];
const MAX_ZOOM = 4;
const DETAIL = [40000, 20000, 10000, 6000, 3000]; // metres, by zoom level
const SMALLEST = [30000, 15000, 5000, 2000, 800]; // square kilometres, by zoom level

// The sea continues for some cells beyond the antimeridian, so that its lines meet there. The tool that simplifies them
// only accepts longitudes up to 180 degrees, so they are compressed for that step.
const OVERLAP = 108; // cells
const SQUEEZE = 0.95;

/** Builds the archive "bathymetry", with the area below each depth. */
export default function bathymetryTiles() {
  const heights = smooth(readHeights(), 1);
  const width = WIDTH + 2 * OVERLAP;
  const depths = new Float32Array(width * HEIGHT);
  for (let y = 0; y < HEIGHT; y++) {
    for (let x = 0; x < width; x++) {
      depths[y * width + x] = -heights[y * WIDTH + ((x - OVERLAP + WIDTH) % WIDTH)];
    }
  }
  const toDegrees = ([x, y]) => [
    SQUEEZE * (-180 + (x - 0.5 - OVERLAP) / 12),
    Math.min(90, Math.max(-90, 90 - (y - 0.5) / 12)),
  ];
  const areas = contours().size([width, HEIGHT]).thresholds(DEPTHS)(depths);
  const features = areas.map(({ value, coordinates }) => ({
    type: 'Feature',
    properties: { value },
    geometry: {
      type: 'MultiPolygon',
      coordinates: coordinates.map((rings) => rings.map((ring) => ring.map(toDegrees).filter(isNeeded))),
    },
  }));
  writeJson(path.join(work, 'depths.json'), { type: 'FeatureCollection', features });
  const tiles = new Map();
  for (let zoom = 0; zoom <= MAX_ZOOM; zoom++) {
    mapshaper(
      '-i depths.json',
      `-simplify interval=${DETAIL[zoom]} keep-shapes`,
      `-filter-islands min-area=${SMALLEST[zoom]}km2`,
      `-o depths-${zoom}.json format=geojson precision=0.001 force`,
    );
    const simple = readJson(work, `depths-${zoom}.json`).features;
    const layers = simple.map((feature) => ({
      name: `bathymetry_${feature.properties.value}`,
      features: feature.geometry
        ? [{ type: 'Feature', properties: {}, geometry: stretch(feature.geometry) }]
        : [],
    }));
    for (const [key, tile] of cutTiles(layers, zoom)) tiles.set(key, tile);
  }
  writeArchive('bathymetry', tiles);
}

/** Whether a point isn't in the middle of a straight edge along a pole. Thousands of those would slow down the map. */
function isNeeded([, latitude], at, ring) {
  return Math.abs(latitude) < 90 || ring[at - 1]?.[1] !== latitude || ring[at + 1]?.[1] !== latitude;
}

function stretch({ type, coordinates }) {
  const stretched = (list) =>
    typeof list[0] === 'number' ? [list[0] / SQUEEZE, list[1]] : list.map(stretched);
  return { type, coordinates: stretched(coordinates) };
}
