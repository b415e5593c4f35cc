import { bordersOf } from '../lib/borderLines.mjs';
import { authored, readJson, work } from '../lib/files.mjs';
import { pointCount } from '../lib/geometry.mjs';
import { enlargeSmall } from '../lib/islands.mjs';
import { cutTiles, writeArchive } from '../lib/tiler.mjs';

const MAX_ZOOM = 6;
const DOT = 20; // units: islands and cities that are states by themselves are drawn this large where there is room
// Besides "adm1_code", the property by which the maps of these countries know their states.
const OTHER_CODES = {
  AUT: 'postal',
  GBR: 'region',
  ITA: 'region_cod',
  JPN: 'region_cod',
  MEX: 'postal',
  USA: 'postal',
};
/** Of these codes a region of several states has one. */
const REGIONS = new Set(['region', 'region_cod']);
/** Countries so large that their states are seen on a map of half the world. */
const LARGE = new Set(['AUS', 'BRA', 'CAN', 'CHN', 'IND', 'KAZ', 'MEX', 'RUS', 'USA']);
const mapped = new Set(readJson(authored, 'state-categories.json').map(({ country }) => country));

/** Whether a country's states are worth their lines at a zoom level: from far away they would only blur. */
function isDrawn(country, zoom) {
  if (zoom < 2) return LARGE.has(country);
  return zoom > 2 || LARGE.has(country) || mapped.has(country);
}

/** The archive "states". */
export default function stateTiles() {
  const points = new Map(
    readJson(work, `states-${MAX_ZOOM}.json`).features.map((f) => [
      f.properties.adm1_code,
      pointCount(f.geometry),
    ]),
  );
  const tiles = new Map();
  for (let zoom = 0; zoom <= MAX_ZOOM; zoom++) {
    const { features: all } = readJson(work, `states-${zoom}.json`);
    const features = all.filter(({ properties }) => isDrawn(properties.adm0_a3, zoom));
    for (const feature of features) {
      const { adm0_a3, adm1_code } = feature.properties;
      const other = OTHER_CODES[adm0_a3];
      const codes = other && { [other]: feature.properties[other] ?? '' };
      feature.properties = { adm0_a3, adm1_code, ...codes, POINTS: points.get(adm1_code) };
    }
    let drawn;
    const refine = (shapes, unit) => {
      drawn = enlargeSmall(shapes, unit, () => (zoom === MAX_ZOOM ? 0 : DOT), 0);
      return drawn;
    };
    const layers = [
      { name: 'states', features, refine },
      { name: 'states_borders', features: [], refine: () => bordersOf(drawn, [], describeBorder) },
    ];
    for (const [key, tile] of cutTiles(layers, zoom)) tiles.set(key, tile);
  }
  writeArchive('states', tiles);
}

/**
 * Borders within a country; its own outline is that of the country. Maps that ask for regions, each of many states, only
 * show the borders between those.
 */
function describeBorder({ tags: state, isDot }, { tags: other } = {}) {
  const { adm0_a3 } = state;
  if (other ? other.adm0_a3 !== adm0_a3 : !isDot) return null;
  const region = REGIONS.has(OTHER_CODES[adm0_a3]) && OTHER_CODES[adm0_a3];
  return region && state[region] !== other?.[region] ? { adm0_a3, REGION: 1 } : { adm0_a3 };
}
