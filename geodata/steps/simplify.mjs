import { mapshaper } from '../lib/mapshaper.mjs';
import { REGION_LAYERS, STATE_GROUPS } from '../lib/regions.mjs';

const LAYERS = ['states', 'countries', 'aut_bezirke', ...Object.keys({ ...REGION_LAYERS, ...STATE_GROUPS })];

// Metres that a border may leave out, by zoom level: a dot or two of a phone's screen. The last level is enlarged
// by the map when the player goes closer, so it is finer than it has to be for itself.
const DETAIL = [8000, 5000, 3000, 2000, 1300, 500, 300];

/** Border lines for each zoom level: work/<layer>-<zoom>.json. Neighbours keep sharing every point. */
export default function simplifyBorders() {
  DETAIL.forEach((metres, zoom) => {
    mapshaper(
      '-i borders.json',
      `-simplify interval=${metres} keep-shapes`,
      `-rename-layers ${LAYERS.map((name) => `${name}-${zoom}`)} target=${LAYERS}`,
      '-o format=geojson precision=0.00001 force target=*',
    );
  });
}
