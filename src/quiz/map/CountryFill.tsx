import { MapConstants } from '@/core/geo/MapConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { Layer } from '@/platform/map-view';
import type { MapFilter } from './getFilterForLocations';

const COUNTRIES = MapConstants.LAYER_NAMES.COUNTRIES;
const NOTHING: MapFilter = ['==', 'ADM0_A3', 'impossiblevalue'];

/** Matches countries by the codes of the map's tiles. */
export const codesFilter = (codes: readonly string[]): MapFilter =>
  codes.length > 0 ? ['any', ...codes.map((code) => ['==', 'ADM0_A3', code])] : NOTHING;

interface Props {
  /** Of the layers: "_fill" and "_line" are added. */
  name: string;
  codes: readonly string[];
  color: string;
  opacity?: number;
  /** How much darker the border is. */
  lineDarker: number;
}

/** Colours countries, in a `Source` of the map's countries. Without any it keeps its place among the layers. */
export function CountryFill({ name, codes, color, opacity = 0.99, lineDarker }: Props) {
  const filter = codesFilter(codes);
  const layer = { sourceLayer: COUNTRIES, filter };
  return (
    <>
      <Layer
        id={`${name}_fill`}
        type="fill"
        paint={{ 'fill-color': color, 'fill-opacity': opacity }}
        {...layer}
      />
      <Layer
        id={`${name}_line`}
        type="line"
        paint={{ 'line-color': styleUtils.darken(color, lineDarker), 'line-width': 1 }}
        {...layer}
      />
    </>
  );
}
