import { bordersOf } from '../lib/borderLines.mjs';
import { authored, readJson, work } from '../lib/files.mjs';
import { pointCount } from '../lib/geometry.mjs';
import { enlargeSmall } from '../lib/islands.mjs';
import { cutTiles, writeArchive } from '../lib/tiler.mjs';

const MAX_ZOOM = 6;
const DOT = 20; // units: islands and cities that are states by themselves are drawn this large where there is room
/** The property that identifies states on the maps of these countries; on others it is "adm1_code". */
const OTHER_CODES = { AUT: 'postal', MEX: 'postal', USA: 'postal' };
/**
 * Countries that also have maps of regions, each made of several states: the layer and the property that names a
 * region.
 */
const REGIONS = {
  GBR: { layer: 'uk', field: 'region' },
  ITA: { layer: 'italy', field: 'region_cod' },
  JPN: { layer: 'japan', field: 'region_cod' },
};
/** Countries so large that their states are visible on a map of half the world. */
const LARGE = new Set(['AUS', 'BRA', 'CAN', 'CHN', 'IND', 'KAZ', 'MEX', 'RUS', 'USA']);
const mapped = new Set(readJson(authored, 'state-categories.json').map(({ country }) => country));

/** Whether a country's states are drawn at a zoom level. From far away their borders would only blur the map. */
function isDrawn(country, zoom) {
  if (zoom < 2) return LARGE.has(country);
  return zoom > 2 || LARGE.has(country) || mapped.has(country);
}

/** Builds the archive "states". */
export default function stateTiles() {
  const points = new Map(
    readJson(work, `states-${MAX_ZOOM}.json`).features.map((f) => [
      f.properties.adm1_code,
      pointCount(f.geometry),
    ]),
  );
  const regionOf = new Map();
  const tiles = new Map();
  for (let zoom = 0; zoom <= MAX_ZOOM; zoom++) {
    const { features: all } = readJson(work, `states-${zoom}.json`);
    const features = all.filter(({ properties }) => isDrawn(properties.adm0_a3, zoom));
    for (const feature of features) {
      const { adm0_a3, adm1_code } = feature.properties;
      const other = OTHER_CODES[adm0_a3];
      const codes = other && { [other]: feature.properties[other] ?? '' };
      regionOf.set(adm1_code, feature.properties[REGIONS[adm0_a3]?.field]);
      feature.properties = { adm0_a3, adm1_code, ...codes, POINTS: points.get(adm1_code) };
    }
    let drawn;
    const refine = (shapes, unit) => {
      const isState = ({ tags }) => tags.adm1_code;
      drawn = enlargeSmall(shapes.filter(isState), unit, () => (zoom === MAX_ZOOM ? 0 : DOT), 0);
      return [...drawn, ...shapes.filter((shape) => !isState(shape))];
    };
    const describe = (state, other) => describeBorder(state, other, regionOf);
    const layers = [
      { name: 'states', features: [...features, ...readRegions(zoom)], refine },
      { name: 'states_borders', features: [], refine: () => bordersOf(drawn, [], describe) },
    ];
    for (const [key, tile] of cutTiles(layers, zoom)) tiles.set(key, tile);
  }
  writeArchive('states', tiles);
}

/** Reads regions as single areas, without the borders between their states. */
function readRegions(zoom) {
  return Object.entries(REGIONS)
    .filter(([country]) => isDrawn(country, zoom))
    .flatMap(([adm0_a3, { layer, field }]) =>
      readJson(work, `${layer}-${zoom}.json`).features.map(({ geometry, properties: { key } }) => ({
        geometry,
        properties: { adm0_a3, [field]: key, POINTS: pointCount(geometry) },
      })),
    );
}

/**
 * The properties of a border between two states. A country's outline is drawn with the countries. Maps of regions show
 * only the borders between regions.
 */
function describeBorder({ tags: state, isDot }, { tags: other } = {}, regionOf) {
  const { adm0_a3, adm1_code } = state;
  if (other ? other.adm0_a3 !== adm0_a3 : !isDot) return null;
  const divides = other && adm0_a3 in REGIONS && regionOf.get(adm1_code) !== regionOf.get(other.adm1_code);
  return divides ? { adm0_a3, REGION: 1 } : { adm0_a3 };
}
