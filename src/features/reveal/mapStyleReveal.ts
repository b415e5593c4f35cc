import { MapLayer } from '@/map/MapLayer';
import type { Expression } from '@/map/MapPaint';
import { MapStyle } from '@/map/MapStyle';
import { type Layers, StyleLayers, stack } from '@/map/StyleLayers';
import { OUTLINE_GREY, SURROUND_GREY } from '@/quiz/map/greys';

const SILHOUETTE_FILL = '#354A61';

/** The stage that shows the neighbours. */
export const FULL_CONTEXT = 4;

/**
 * The map of each stage: the shape of the country (1), its waters (2), and the country among its neighbours (4).
 * `parts` are the codes of areas that belong to the country but are separate in the map data.
 */
export function mapStyleReveal(
  stage = FULL_CONTEXT,
  iso3: string | null = null,
  parts: readonly string[] = [],
): MapStyle {
  const map = new StyleLayers();
  const { WATER } = map.mapTheme.colors;
  const isWhole = stage >= FULL_CONTEXT;
  const isTarget: Expression = ['in', 'ADM0_A3', iso3, ...parts];
  const fill = (color: string, filter: Expression) =>
    MapLayer.getCountryFill(color, 1, [filter], 'all', true);

  const style = new MapStyle();
  style.layers = stack(
    map.getBackground(),
    isWhole && [map.getBathymetry(), StyleLayers.getCountryBase(SURROUND_GREY)],
    iso3 !== null && withId('target', fill(SILHOUETTE_FILL, isTarget)),
    stage > 1 && [
      MapLayer.getLakesLayer(WATER),
      MapLayer.getRiversLayer(WATER),
      // Covers the waters outside of the country.
      iso3 !== null &&
        withId('cover', fill(isWhole ? SURROUND_GREY : WATER, ['!in', 'ADM0_A3', iso3, ...parts])),
    ],
    getBorders(isWhole, iso3 !== null && isTarget),
  );
  return style;
}

function getBorders(isWhole: boolean, isTarget: Expression | false): Layers {
  if (isWhole) return MapLayer.getCountryOutlines(OUTLINE_GREY, 1);
  const borders = isTarget ? MapLayer.getCountryOutlines(OUTLINE_GREY, 1, [isTarget]) : [];
  return borders.map((layer, i) => withId(`border-${i}`, layer));
}

/** Gives a layer an id that stays the same for all countries, so that only its filter has to change. */
function withId(name: string, layer: MapLayer): MapLayer {
  layer.id = `reveal-${name}`;
  return layer;
}
