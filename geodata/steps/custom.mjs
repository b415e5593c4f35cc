import { neighbors } from 'topojson-client';
import { bordersOf } from '../lib/borderLines.mjs';
import { colourAreas } from '../lib/colours.mjs';
import { readJson, work } from '../lib/files.mjs';
import { pointCount } from '../lib/geometry.mjs';
import { idOf } from '../lib/ids.mjs';
import { enlargeSmall } from '../lib/islands.mjs';
import { REGION_LAYERS } from '../lib/regions.mjs';
import { cutTiles, writeArchive } from '../lib/tiler.mjs';

const MAX_ZOOM = 6;
const DOT = 20; // units: cities that are regions by themselves are drawn this large where there is room

/** Builds the archive "custom": regions that are neither countries nor states, in one layer for each kind. */
export default function customTiles() {
  const names = ['aut_bezirke', ...Object.keys(REGION_LAYERS)];
  const points = new Map();
  const colours = colourRegions(names);
  for (const name of names) {
    for (const { properties, geometry } of readJson(work, `${name}-${MAX_ZOOM}.json`).features) {
      points.set(`${name}/${properties.key}`, pointCount(geometry));
    }
  }
  const tiles = new Map();
  for (let zoom = 0; zoom <= MAX_ZOOM; zoom++) {
    const layers = names.flatMap((name) => {
      let drawn;
      const { features } = readJson(work, `${name}-${zoom}.json`);
      for (const feature of features) {
        const key = `${name}/${feature.properties.key}`;
        feature.properties = {
          uuid: idOf('region', key),
          POINTS: points.get(key),
          MAPCOLOR13: colours.get(key),
        };
      }
      const refine = (shapes, unit) => {
        drawn = enlargeSmall(shapes, unit, () => (zoom === MAX_ZOOM ? 0 : DOT), 0);
        return drawn;
      };
      const borders = () => bordersOf(drawn, [], (_, other) => (other ? {} : { OUTER: 1 }));
      return [
        { name, features, refine },
        { name: `${name}_borders`, features: [], refine: borders },
      ];
    });
    for (const [key, tile] of cutTiles(layers, zoom)) tiles.set(key, tile);
  }
  writeArchive('custom', tiles);
}

/** The colour of each region on the coloured map, by layer and key. */
function colourRegions(names) {
  const { objects } = readJson(work, 'borders.json');
  const colours = names.flatMap((name) => {
    const shapes = objects[name].geometries;
    return colourAreas(neighbors(shapes)).map((colour, i) => [`${name}/${shapes[i].properties.key}`, colour]);
  });
  return new Map(colours);
}
