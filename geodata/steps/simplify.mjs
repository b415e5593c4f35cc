import { DETAIL } from '../lib/detail.mjs';
import { mapshaper } from '../lib/mapshaper.mjs';
import { REGION_LAYERS, STATE_GROUPS } from '../lib/regions.mjs';

const LAYERS = ['states', 'countries', 'aut_bezirke', ...Object.keys({ ...REGION_LAYERS, ...STATE_GROUPS })];

/** Border lines for each level of detail: work/<layer>-<level>.json. Neighbours keep sharing every point. */
export default function simplifyBorders() {
  DETAIL.forEach((metres, level) => {
    mapshaper(
      '-i borders.json',
      `-simplify interval=${metres} keep-shapes`,
      `-rename-layers ${LAYERS.map((name) => `${name}-${level}`)} target=${LAYERS}`,
      '-o format=geojson precision=0.00001 force target=*',
    );
  });
}
