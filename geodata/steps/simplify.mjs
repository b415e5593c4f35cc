import { mapshaper } from '../lib/mapshaper.mjs';
import { REGION_LAYERS, STATE_GROUPS } from '../lib/regions.mjs';

const LAYERS = ['states', 'countries', 'aut_bezirke', ...Object.keys({ ...REGION_LAYERS, ...STATE_GROUPS })];

// Metres that a border may leave out, by zoom level. The first levels are the maps of whole continents on a phone:
// coarser coasts look cut with scissors there, and all their tiles together weigh 0.2 MB. The last level is enlarged
// by the map when the player goes closer, so it is finer than it has to be for itself.
const DETAIL = [8000, 5000, 3500, 3500, 2000, 600, 400];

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
