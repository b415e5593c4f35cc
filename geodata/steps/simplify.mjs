import { DETAIL } from '../lib/detail.mjs';
import { mapshaper } from '../lib/mapshaper.mjs';
import { REGION_LAYERS, STATE_GROUPS } from '../lib/regions.mjs';

const LAYERS = [
  'states',
  'countries',
  'control',
  'aut_bezirke',
  ...Object.keys({ ...REGION_LAYERS, ...STATE_GROUPS }),
];

/**
 * Writes the border lines for each level of detail to work/<layer>-<level>.json. Neighbours still share every point.
 * Most islets disappear when lines are simplified, so work/islands-<level>.json keeps every separate piece of a
 * country.
 */
export default function simplifyBorders() {
  mapshaper(
    '-i borders.json',
    `-drop target=${LAYERS.filter((name) => name !== 'countries')}`,
    ['-explode', 'target=countries'],
    '-o islands.json format=topojson no-quantization force target=countries',
  );
  DETAIL.forEach((metres, level) => {
    mapshaper(
      '-i borders.json',
      `-simplify interval=${metres} keep-shapes`,
      `-rename-layers ${LAYERS.map((name) => `${name}-${level}`)} target=${LAYERS}`,
      '-o format=geojson precision=0.00001 force target=*',
    );
    mapshaper(
      '-i islands.json',
      `-simplify interval=${metres} keep-shapes`,
      `-o islands-${level}.json format=geojson precision=0.00001 force`,
    );
  });
}
