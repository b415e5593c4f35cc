import { CategoryTypes, MapType, MapVersion } from '@/core/enumerations';
import { styleUtils } from '@/core/look/styleUtils';
import type { MapLayer } from './MapLayer';
import { type Layers, StyleLayers, stack } from './StyleLayers';

/** A colour that stands out from the land in every look. */
const MOUNTAINS = '#b98a5c';

/** How the land of a game map is drawn. */
interface Look {
  isPlain: boolean;
  isColored: boolean;
  /** No land and no waters, only the relief. */
  isRelief: boolean;
  hasMountains: boolean;
  /** Cities and states help to find places and mountains. */
  showsDetails: boolean;
  line: string;
  /** Of the countries' outlines. */
  lineWidth: number;
  landOpacity: number;
  /** Of the outlines of states and regions. */
  stateOpacity: number;
}

/** The layers of a map on which questions are answered, bottom to top. */
export function getGameLayers(map: StyleLayers): MapLayer[] {
  return stack(
    map.getBackground(),
    map.getBathymetry(),
    StyleLayers.getCountryBase(map.mapTheme.colors.LAND_DIM),
    getAreas(map),
    map.getHighlightingLayers('countries'),
    map.getHighlightingLayers('states'),
    map.getHighlightingLayers('mountains'),
    map.getHighlightingLayers('marine'),
    map.getHighlightingLayers('custom', map.getCustomLayer()),
    map.mapTheme.settings.showHillshade && StyleLayers.getRaster(),
  );
}

/** What a game map draws between the ground and the highlights. */
export function getAreas(map: StyleLayers): MapLayer[] {
  const look = getLook(map);
  return stack(
    getRegionLayers(map, look),
    look.hasMountains && [map.getMountainsFill(MOUNTAINS), look.isColored && map.getColoredMountains()],
    map.categoryType === CategoryTypes.MARINE && [
      map.getMarineFill('transparent'),
      look.isColored && map.getColoredMarine(),
    ],
  );
}

/** On maps of mountains the land is pale, so that they stand out. */
function getLook({ mapTheme, categoryType, isPlaceCategory }: StyleLayers): Look {
  const { LINE, LAND } = mapTheme.colors;
  const isPlain = mapTheme.settings.mapVersion === MapVersion.PLAIN;
  const isColored = mapTheme.settings.mapVersion === MapVersion.COLOR;
  const hasMountains = categoryType === CategoryTypes.MOUNTAINS;
  const hasStates = categoryType === CategoryTypes.STATES || categoryType === CategoryTypes.CUSTOM;
  const look = {
    isPlain,
    isColored,
    isRelief: !isPlain && !isColored,
    hasMountains,
    showsDetails: isPlaceCategory || hasMountains,
    line: LINE,
    lineWidth: 1,
    landOpacity: 1,
    stateOpacity: hasStates ? 1 : 0.3,
  };
  if (!hasMountains) return look;
  if (isColored) return { ...look, line: styleUtils.darken(LINE, 40), lineWidth: 0.5, landOpacity: 0.2 };
  return isPlain ? { ...look, line: styleUtils.darken(LAND, 20), lineWidth: 0.1 } : look;
}

function getRegionLayers(map: StyleLayers, look: Look): Layers {
  const customLayer = map.getCustomLayer();
  if (customLayer) return getRegionsOfCountry(map, look, customLayer);
  if (map.getADM0_A3()) return getStatesOfCountry(map, look);
  return map.mapType === MapType.WORLD ? getWorldLayers(map, look) : getContinentLayers(map, look);
}

function getWorldLayers(map: StyleLayers, look: Look): Layers {
  const { LAND } = map.mapTheme.colors;
  const showsAreas = look.hasMountains || map.categoryType === CategoryTypes.MARINE;
  const filters = map.getCountryLayerFilters(false);
  return [
    map.qvStaticCategory && showsAreas
      ? map.getCountryFill(LAND, look.landOpacity)
      : [
          look.isPlain && map.getCountryFill(LAND, look.landOpacity, filters),
          look.isColored && map.getColoredCountries(filters),
          map.getCountryOutlines(look.line, look.lineWidth, filters),
        ],
    !look.isRelief && [
      map.getLakes(),
      map.getRivers(),
      look.showsDetails && [map.getUrbanAreas(), map.getStateOutlines(look.line, 0.2)],
    ],
  ];
}

function getContinentLayers(map: StyleLayers, look: Look): Layers {
  const { LAND, LAND_DIM } = map.mapTheme.colors;
  const included = map.getCountryLayerFilters(false);
  const others = map.getCountryLayerFilters(true);
  return [
    (look.hasMountains || look.isPlain) && map.getCountryFill(LAND, look.landOpacity, included),
    !look.hasMountains && look.isColored && map.getColoredCountries(included),
    !look.isRelief && [
      map.getLakes(),
      map.getRivers(),
      look.showsDetails && [
        map.getUrbanAreas(),
        map.getStateOutlines(look.line, 0.1, map.getStateLayerFilter()),
      ],
      others && map.getCountryFill(LAND_DIM, 1, others, true, true),
    ],
    // These outlines lie on top: the land around would cover half of the outer ones.
    map.getCountryOutlines(look.line, look.lineWidth, included),
  ];
}

function getRegionsOfCountry(map: StyleLayers, look: Look, customLayer: string): Layers {
  return [
    !look.isRelief && [
      map.getCustomOutlines(look.line, 1, customLayer, 4, true),
      StyleLayers.getCustomFill(map.mapTheme.colors.LAND, customLayer),
      look.isColored && map.getColoredCustom(),
      map.getCustomOutlines(look.line, look.stateOpacity, customLayer),
      getDetailsOfCountry(map, look),
      map.getLakes(map.getADM0_A3()),
    ],
  ];
}

function getStatesOfCountry(map: StyleLayers, look: Look): Layers {
  const { LAND, LAND_DIM } = map.mapTheme.colors;
  const included = map.getCountryLayerFilters(false);
  return [
    !look.isRelief && [
      look.isColored ? map.getColoredCountries(included) : map.getCountryFill(LAND, 1, included),
      map.getOwnStateFill(LAND),
      look.isColored && map.getColoredStates(),
      map.getOwnStateOutlines(look.line, look.stateOpacity),
      map.getOtherStateFill(LAND_DIM),
      getDetailsOfCountry(map, look),
      map.getCountryFill(LAND_DIM, 1, map.getCountryLayerFilters(true), true, true),
      map.getLakes(map.getADM0_A3()),
    ],
    map.getCountryOutlines(look.line, 1.2, included, true),
  ];
}

function getDetailsOfCountry(map: StyleLayers, look: Look): Layers {
  return look.showsDetails && [map.getUrbanAreas(), map.getRivers()];
}
