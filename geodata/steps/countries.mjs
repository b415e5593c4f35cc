import path from 'node:path';
import { neighbors } from 'topojson-client';
import { bordersOf } from '../lib/borderLines.mjs';
import { MISSED } from '../lib/borders.mjs';
import { colourAreas } from '../lib/colours.mjs';
import { codeOf, SHAPES_WITHOUT_LOCATION } from '../lib/countries.mjs';
import { detailLevel } from '../lib/detail.mjs';
import { readJson, work, writeJson } from '../lib/files.mjs';
import { areaOf, pointCount } from '../lib/geometry.mjs';
import { addIslands, enlargeSmall, thinIslets } from '../lib/islands.mjs';
import { cutTiles, toGeoJson, writeArchive } from '../lib/tiler.mjs';

const MAX_ZOOM = 5;
const CROWDED = 12; // units: the smallest dot of a country among others

/** Builds the archive "countries", and the land as it is drawn at each zoom level: work/land-<zoom>.json. */
export default function countryTiles() {
  const { properties, islands, scattered } = describeCountries();
  const tiles = new Map();
  for (let zoom = 0; zoom <= MAX_ZOOM; zoom++) {
    const level = detailLevel(zoom, MAX_ZOOM);
    const { features } = readJson(work, `countries-${level}.json`);
    addIslands(features, readJson(work, `islands-${level}.json`).features, keyOf);
    for (const feature of features) feature.properties = properties.get(keyOf(feature));
    let drawn;
    const refine = (shapes, unit) => {
      const thinned = thinIslets(shapes, unit, (country) => scattered.has(country), zoom === MAX_ZOOM);
      drawn = enlargeSmall(thinned, unit, (country) => dotOf(country, islands.has(country), zoom), CROWDED);
      writeJson(path.join(work, `land-${zoom}.json`), toGeoJson(drawn));
      return drawn;
    };
    const layers = [
      { name: 'countries', features, refine },
      {
        name: 'countries_borders',
        features: readControl(level),
        refine: (control) => bordersOf(drawn, control, describeBorder),
      },
    ];
    for (const [key, tile] of cutTiles(layers, zoom)) tiles.set(key, tile);
  }
  writeArchive('countries', tiles);
}

/**
 * The smallest size at which a country is drawn, in tile units, of which a point on the screen has 8. On land a large
 * dot would hide the neighbours, and the last tiles are enlarged by the map. Uninhabited rocks are never asked for, so
 * they keep their size.
 */
function dotOf(country, island, zoom) {
  if (zoom === MAX_ZOOM) return 12;
  if (!isAsked(country)) return 0;
  if (island) return 28;
  return zoom < 2 ? 12 : 20;
}

const isAsked = ({ ADM0_A3 }) => !(ADM0_A3 in SHAPES_WITHOUT_LOCATION);

const readControl = (level) =>
  readJson(work, `control-${level}.json`).features.map(
    ({ geometry, properties: { ADM0_A3, CONTINENT } }) => ({
      geometry,
      properties: { ADM0_A3, GU_A3: ADM0_A3, CONTINENT },
    }),
  );

/** A border carries the codes of both of its countries. Borders that the law doesn't recognise are dashed. */
function describeBorder({ tags: country }, { tags: other } = {}, isControl) {
  return {
    ADM0_A3: country.ADM0_A3,
    GU_A3: country.GU_A3,
    CONTINENT: country.CONTINENT,
    ...(other && { ADM0_A3_2: other.ADM0_A3, GU_A3_2: other.GU_A3, CONTINENT_2: other.CONTINENT }),
    ...(isControl && { CONTROL: 1 }),
  };
}

const keyOf = ({ properties: p }) => `${p.adm0_a3} ${p.gu_a3}`;

/** The properties of each country in the tiles: which ones are islands, and which of these are small and scattered. */
function describeCountries() {
  const { features } = readJson(work, `countries-${detailLevel(MAX_ZOOM, MAX_ZOOM)}.json`);
  const topology = readJson(work, 'borders.json');
  const shapes = topology.objects.countries.geometries;
  const touching = neighbors(shapes);
  const alone = new Set(shapes.filter((_, i) => !touching[i].length).map(keyOf));
  const codes = shapes.map(({ properties }) => codeOf(properties));
  for (const [a, b] of MISSED) {
    touching[codes.indexOf(a)].push(codes.indexOf(b));
    touching[codes.indexOf(b)].push(codes.indexOf(a));
  }
  const colours = colourMap(shapes, touching, usualColours(topology.objects.states.geometries));
  const properties = new Map();
  const islands = new Set();
  const scattered = new Set();
  for (const feature of features) {
    const { adm0_a3, gu_a3, CONTINENT } = feature.properties;
    const island = alone.has(keyOf(feature));
    const country = {
      ADM0_A3: adm0_a3,
      GU_A3: gu_a3,
      CONTINENT,
      MAPCOLOR13: colours.get(keyOf(feature)),
      TINY: tininess(feature.geometry, island),
      POINTS: pointCount(feature.geometry),
    };
    properties.set(keyOf(feature), country);
    if (island) islands.add(country);
    if (island && isAsked(country) && areaOf(feature.geometry) < 30_000) scattered.add(country);
  }
  return { properties, islands, scattered };
}

/** How hard a shape is to hit: 1 at any usual zoom, 2 only on a map of the world (islands), 0 not at all. */
function tininess(geometry, island) {
  const area = areaOf(geometry);
  if (area < 1200) return 1;
  return island && area < 12000 ? 2 : 0;
}

/** One of 13 colours for each country: its usual one unless a neighbour's looks similar. */
function colourMap(shapes, touching, wanted) {
  const colours = colourAreas(touching, (i) => wanted.get(shapes[i].properties.adm0_a3));
  return new Map(shapes.map((shape, i) => [keyOf(shape), colours[i]]));
}

/** The colour that most states of a country have in the source. */
function usualColours(states) {
  const counts = new Map();
  for (const { properties: p } of states) {
    if (!counts.has(p.adm0_a3)) counts.set(p.adm0_a3, new Map([[1, 0]]));
    const count = counts.get(p.adm0_a3);
    if (p.mapcolor13 > 0) count.set(p.mapcolor13, (count.get(p.mapcolor13) ?? 0) + 1);
  }
  return new Map(
    [...counts].map(([code, count]) => [code, [...count].reduce((a, b) => (b[1] > a[1] ? b : a))[0]]),
  );
}
