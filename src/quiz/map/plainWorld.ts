import { MapConstants } from '@/core/geo/MapConstants';
import { MapLayer } from '@/map/MapLayer';
import { MapStyle } from '@/map/MapStyle';
import { StyleLayers, stack } from '@/map/StyleLayers';

/** The first view of games that use the whole world. */
export const WORLD_CAMERA = { center: [0, 20] as [number, number], zoom: 1 };

/** A world without colours, whatever look the player has chosen, so that only the countries in play stand out. */
export function plainWorld(): MapStyle {
  const map = new StyleLayers();
  const { WATER } = map.mapTheme.colors;
  const { LAND_PLAIN, LINE_PLAIN } = MapConstants.COLORS;
  const style = new MapStyle();
  style.layers = stack(
    map.getBackground(),
    map.getBathymetry(),
    StyleLayers.getCountryBase(LAND_PLAIN),
    MapLayer.getLakesLayer(WATER),
    MapLayer.getRiversLayer(WATER),
    MapLayer.getCountryOutlines(LINE_PLAIN, 1),
  );
  return style;
}
