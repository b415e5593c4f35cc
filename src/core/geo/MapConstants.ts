import { CategoryTypes, CustomLayers, CustomLocationTypes, MapType, MapVersion } from '../enumerations';
import { StyleConstants, scaledTable } from '../look/StyleConstants';
import { styleUtils } from '../look/styleUtils';
import { MapUtils } from './MapUtils';
import { MapTypeTable } from './mapTypeTable';

/** The colours of a map style. Online rounds send them under these names. */
export interface MapColors {
  WATER: string;
  LAND: string;
  /** Land outside the playing area. */
  LAND_DIM: string;
  /** Outlines; empty when the style has none. */
  LINE: string;
  RIGHT: string;
  WRONG: string;
  LOCATION: string;
  SELECTED: string;
  /** The colours of countries in the coloured style. */
  COLORED_MAP_COLORS: readonly string[];
}

/** Sources of the style document; "countries", "states", "mountains" and "marine" are also their source layers. */
const LAYER_NAMES = {
  BACKGROUND: 'background',
  COUNTRIES: 'countries',
  STATES: 'states',
  BATHYMETRY: 'bathymetry',
  MOUNTAINS: 'mountains',
  WATER: 'water',
  URBAN: 'urban',
  RASTER: 'raster',
  MARINE: 'marine',
  CUSTOM: 'custom',
} as const;

const { PLAIN_LAND, SUCCESS, ERROR, YELLOW, DARK_BACKGROUND } = StyleConstants.COLORS;

const COLORS = {
  WATER: '#52b4fa',
  WATER_COLORED: '#A6D9FD',
  LAND_DIM: styleUtils.lighten(PLAIN_LAND, 7),
  LAND_DIM_COLOR: '#555555',
  LAND_PLAIN: PLAIN_LAND,
  LINE_PLAIN: styleUtils.darken(PLAIN_LAND, 90),
  LINE_COLORED: '#ffffff',
  RIGHT: SUCCESS,
  WRONG: ERROR,
  LOCATION: YELLOW,
  SELECTED: YELLOW,
};

const COLORED_MAP_COLORS: readonly string[] = [
  '#F7977A',
  '#F9AD81',
  '#FDC68A',
  '#FFF79A',
  '#C4DF9B',
  '#A2D39C',
  '#82CA9D',
  '#7BCDC8',
  '#52a3c4',
  '#7EA7D8',
  '#8493CA',
  '#8882BE',
  '#A187BE',
];

/** Keys are composed of a kind and a part; a layer id adds "_" and the source. */
const HIGHLIGHT_LAYER_NAMES = {
  CORRECT_SHADOW: 'highlight_correct_shadow',
  CORRECT_FILL: 'highlight_correct_fill',
  CORRECT_LINE: 'highlight_correct_line',
  INCORRECT_SHADOW: 'highlight_incorrect_shadow',
  INCORRECT_FILL: 'highlight_incorrect_fill',
  INCORRECT_LINE: 'highlight_incorrect_line',
  SELECTED_SHADOW: 'highlight_select_shadow',
  SELECTED_FILL: 'highlight_select_fill',
  SELECTED_LINE: 'highlight_select_line',
  LOCATION_SHADOW: 'highlight_location_shadow',
  LOCATION_FILL: 'highlight_location_fill',
  LOCATION_LINE: 'highlight_location_line',
  DIM_SHADOW: 'highlight_dim_shadow',
  DIM_FILL: 'highlight_dim_fill',
  DIM_LINE: 'highlight_dim_line',
} as const;

export type HighlightKind = 'CORRECT' | 'INCORRECT' | 'SELECTED' | 'LOCATION' | 'DIM';
export type HighlightPart = 'SHADOW' | 'FILL' | 'LINE';

const SHARED_COLORS = {
  RIGHT: COLORS.RIGHT,
  WRONG: COLORS.WRONG,
  LOCATION: COLORS.LOCATION,
  SELECTED: COLORS.SELECTED,
  COLORED_MAP_COLORS,
};

const MAP_LOOKS: Readonly<Record<MapVersion, MapColors>> = {
  [MapVersion.COLOR]: {
    WATER: COLORS.WATER_COLORED,
    LAND: COLORS.LAND_DIM,
    LAND_DIM: COLORS.LAND_DIM_COLOR,
    LINE: COLORS.LINE_COLORED,
    ...SHARED_COLORS,
  },
  [MapVersion.PLAIN]: {
    WATER: COLORS.WATER,
    LAND: COLORS.LAND_PLAIN,
    LAND_DIM: COLORS.LAND_DIM,
    LINE: COLORS.LINE_PLAIN,
    ...SHARED_COLORS,
  },
  [MapVersion.RELIEF]: {
    WATER: COLORS.WATER,
    LAND: COLORS.LAND_DIM,
    LAND_DIM: COLORS.LAND_DIM,
    LINE: '',
    ...SHARED_COLORS,
  },
};

/** The tile source that contains the areas of a category type. Types without one have only points. */
const SOURCES: Readonly<Record<string, AreaSource | undefined>> = {
  [CategoryTypes.COUNTRIES]: LAYER_NAMES.COUNTRIES,
  [CategoryTypes.STATES]: LAYER_NAMES.STATES,
  [CategoryTypes.MOUNTAINS]: LAYER_NAMES.MOUNTAINS,
  [CategoryTypes.MARINE]: LAYER_NAMES.MARINE,
  [CategoryTypes.CUSTOM]: LAYER_NAMES.CUSTOM,
};

export type AreaSource = 'countries' | 'states' | 'mountains' | 'marine' | 'custom';

/** The layer that contains the areas of a kind of region. */
const CUSTOM_LAYERS: Readonly<Record<string, CustomLayers | undefined>> = {
  [CustomLocationTypes.COUNTY]: CustomLayers.ENG_COUNTIES,
  [CustomLocationTypes.BEZIRK]: CustomLayers.AUT_BEZIRKE,
  [CustomLocationTypes.REGION_ITA]: CustomLayers.ITA_REGIONS,
  [CustomLocationTypes.REGION_FRA]: CustomLayers.FRA_REGIONS,
  [CustomLocationTypes.REGION_ENG]: CustomLayers.ENG_REGIONS,
  [CustomLocationTypes.REGION_NOR]: CustomLayers.NOR_REGIONS,
  [CustomLocationTypes.COUNTY_IRL]: CustomLayers.IRL_COUNTIES,
};

/** The colour of an area in the coloured style. After the last colour the list starts again, darker each time. */
function getColorForIndex(index: number, showHillshade: boolean, palette: readonly string[]): string {
  const turn = Math.floor(Math.max(index, 0) / palette.length);
  const color = palette[Math.max(index, 0) % palette.length];
  return MapUtils.getAdjustedColor(turn > 0 ? styleUtils.darken(color, 2 * turn) : color, showHillshade);
}

/** Maps whose regions aren't states, with the layer that contains them. */
const REGION_MAPS: Partial<Record<MapType, CustomLayers>> = {
  [MapType.NORWAY]: CustomLayers.NOR_REGIONS,
  [MapType.IRELAND]: CustomLayers.IRL_COUNTIES,
};

/** Gives a new record each time. An unknown style is drawn plain and without outlines. */
function getDefaultMapColors(mapVersion: MapVersion): MapColors {
  const look: MapColors | undefined = MAP_LOOKS[mapVersion];
  return look ? { ...look } : { ...MAP_LOOKS[MapVersion.PLAIN], LINE: '' };
}

/** What all maps have in common: limits, sizes, colours and layer names, and the facts about each map. */
export const MapConstants = {
  MIN_ZOOM_LEVEL: 0,
  MAX_ZOOM_LEVEL: 22,

  /**
   * Three or more result markers count as a tight cluster when they span less than this part of the view's shorter
   * side.
   */
  RESULTS_CLUSTER_FILL_THRESHOLD: 0.4,
  /** The map zooms in until a tight cluster fills this part of the view. */
  RESULTS_CLUSTER_TARGET_FILL: 0.5,
  /** The map zooms in until two result markers are at least so far apart, in points. */
  MIN_ANNOTATION_DISTANCE: 75,

  ANNOTATION_DIMENSIONS: {
    ...scaledTable({
      HEIGHT_NEEDLE: 10,
      HEIGHT_RESULT_TITLE: 24,
      HEIGHT_RESULT_FLAG: 24,
      HEIGHT_DISTANCE: 24,
      HEIGHT_SMALL_LOCATION_TITLE: 20,
      /** The marker's needle starts so far inside its box, so that it covers the border. */
      OVERLAP_NEEDLE: 1.1,
    }),
    /** Not scaled: browsers would round it, and the box would be too narrow for its text. */
    WIDTH_BORDER: 1,
  },
  ANNOTATION_OPACITY: 1,

  LAYER_NAMES,
  COLORS,
  HIGHLIGHT_LAYER_NAMES,
  HIGHLIGHT_SETTINGS: {
    LINE: { WIDTH: 2, OPACITY: 1 },
    FILL: { OPACITY: 0.99 },
    SHADOW: { COLOR: DARK_BACKGROUND, OPACITY: 1, WIDTH: 4 },
  },
  HIGHLIGHT_DIM_COLOR: '#6B7280',
  getColorForIndex,
  COLORED_MAP_COLORS,
  getDefaultMapColors,

  // An unknown map type has no entry and gives undefined.
  getADM0_A3ForMapType: (mapType: MapType) => MapTypeTable[mapType]?.adm0_a3,
  getGU_A3ForMapType: (mapType: MapType) => MapTypeTable[mapType]?.gu_a3,
  getCountryFieldForMapType: (mapType: MapType) => MapTypeTable[mapType]?.countryField,
  getStateFieldForMapType: (mapType: MapType) => MapTypeTable[mapType]?.stateField,
  getContinentForMapType: (mapType: MapType) => MapTypeTable[mapType]?.continent,
  getStatesForMapType: (mapType: MapType) => MapTypeTable[mapType]?.states,
  getStateColorsForMapType: (mapType: MapType) => MapTypeTable[mapType]?.stateColors,
  getZoomBoundsForMapType: (mapType: MapType) => MapTypeTable[mapType]?.zoomBounds,

  // Records store these types as plain texts.
  getSourceForCategoryType: (categoryType: string) => SOURCES[categoryType],
  getRegionLayerForMapType: (mapType: MapType) => REGION_MAPS[mapType],
  getCustomLayerForCustomType: (customType: string | null | undefined) => CUSTOM_LAYERS[customType ?? ''],

  /**
   * The two-letter code of the country whose flag represents a map. It is drawn `GAME.CATEGORY_VIEW_FLAG_HEIGHT` high.
   */
  getIconForMapType: (mapType: MapType) => MapTypeTable[mapType]?.flag,
} as const;
