import { MapUtils } from '@/core/geo/MapUtils';
import { staticData } from '@/core/look/staticData';
import { styleUtils } from '@/core/look/styleUtils';
import { MapStyle } from '@/map/MapStyle';
import { StyleLayers, stack } from '@/map/StyleLayers';

/** A map with one colour for water and one for land, without borders and names. */
export function mapStyleSpeedrun(): MapStyle {
  const map = new StyleLayers();
  const unplayed = MapUtils.getAdjustedColor(
    staticData.getColorForBracket(0),
    map.mapTheme.settings.showHillshade,
  );
  const style = new MapStyle();
  style.layers = stack(
    map.getBackground(),
    map.getBathymetry(),
    StyleLayers.getCountryBase(styleUtils.lighten(unplayed, 20)),
  );
  return style;
}
