import { MapConstants } from '@/core/geo/MapConstants';
import { MapLayer } from '@/map/MapLayer';
import { MapStyle } from '@/map/MapStyle';
import { StyleLayers, stack } from '@/map/StyleLayers';

const { LAND_PLAIN, LINE_PLAIN } = MapConstants.COLORS;

/** A world without colours, whatever look the player has chosen, so that only the countries in play stand out. */
export function plainWorld({ land, line } = { land: LAND_PLAIN, line: LINE_PLAIN }): MapStyle {
  const map = new StyleLayers();
  const { WATER } = map.mapTheme.colors;
  const style = new MapStyle();
  style.layers = stack(
    map.getBackground(),
    map.getBathymetry(),
    StyleLayers.getCountryBase(land),
    MapLayer.getLakesLayer(WATER),
    MapLayer.getRiversLayer(WATER),
    MapLayer.getCountryOutlines(line, 1),
  );
  return style;
}
