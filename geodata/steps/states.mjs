import { readJson, work } from '../lib/files.mjs';
import { pointCount } from '../lib/geometry.mjs';
import { cutTiles, writeArchive } from '../lib/tiler.mjs';

const MAX_ZOOM = 6;
// Besides "adm1_code", the property by which the maps of these countries know their states.
const OTHER_CODES = {
  AUT: 'postal',
  GBR: 'region',
  ITA: 'region_cod',
  JPN: 'region_cod',
  MEX: 'postal',
  USA: 'postal',
};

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
    const { features } = readJson(work, `states-${zoom}.json`);
    for (const feature of features) {
      const { adm0_a3, adm1_code } = feature.properties;
      const other = OTHER_CODES[adm0_a3];
      const codes = other && { [other]: feature.properties[other] ?? '' };
      feature.properties = { adm0_a3, adm1_code, ...codes, POINTS: points.get(adm1_code) };
    }
    for (const [key, tile] of cutTiles([{ name: 'states', features }], zoom)) tiles.set(key, tile);
  }
  writeArchive('states', tiles);
}
