import { MapConstants } from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { MapLayer } from '@/map/MapLayer';
import { MapStyle } from '@/map/MapStyle';
import { StyleLayers, stack } from '@/map/StyleLayers';
import { OUTLINE_GREY, SURROUND_GREY } from '@/quiz/map/greys';

const { RIGHT, WRONG } = MapConstants.COLORS;
const { YELLOW } = StyleConstants.COLORS;

/** Over every country that isn't in play. */
export const FOG_DARK = '#2E3946';
/** Start and hops of the running leg. */
export const PATH_YELLOW = YELLOW;
export const PATH_YELLOW_LIGHT = styleUtils.lighten(YELLOW, 22);
/** The hops of a leg that reached its destination. */
export const PATH_GREEN = styleUtils.lighten(RIGHT, 18);
/** All countries of a journey that is over. */
export const PATH_RED = styleUtils.lighten(WRONG, 18);
/** Where the next hop may lead. */
export const OPTION_FILL = '#EDF1F4';
export const OPTION_LINE = OUTLINE_GREY;

/** A grey world without a journey; the colours of the journey lie above it. */
export function mapStyleBorderHop(): MapStyle {
  const map = new StyleLayers();
  const { WATER } = map.mapTheme.colors;
  const style = new MapStyle();
  style.layers = stack(
    map.getBackground(),
    map.getBathymetry(),
    StyleLayers.getCountryBase(SURROUND_GREY),
    MapLayer.getLakesLayer(WATER),
    MapLayer.getRiversLayer(WATER),
    MapLayer.getCountryOutlines(OUTLINE_GREY, 1),
  );
  return style;
}
