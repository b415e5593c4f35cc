import { LocationTypes } from '@/core/enumerations';
import {
  type AreaSource,
  type HighlightKind,
  type HighlightPart,
  MapConstants,
} from '@/core/geo/MapConstants';
import { StyleConstants } from '@/core/look/StyleConstants';
import { staticData } from '@/core/look/staticData';
import { styleUtils } from '@/core/look/styleUtils';
import type { MapTheme } from '@/core/settings/MapSettings';
import { numberUtils } from '@/core/utils/numberUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { type Expression, MapPaint } from './MapPaint';
import type { ResultsLocation } from './ResultsLocation';

type LayerType = 'fill' | 'line' | 'raster' | 'background';
/** "all" must match every filter, "any" at least one. */
type FilterType = 'all' | 'any';
type Filters = readonly Expression[];

const { LAYER_NAMES, HIGHLIGHT_LAYER_NAMES, HIGHLIGHT_SETTINGS } = MapConstants;
const { darken } = styleUtils;

const LINE_WIDTH = 1.2;
const DASHES = [2, 2];
const CONTROL_DASHES = [4, 3];
/** At a lower zoom than this, faint outlines would only blur the map. */
const FAINT_LINES_FROM_ZOOM = 2;
const MATCHES_NOTHING: Expression = ['==', 'id', 'impossiblevalue'];

/** One layer of a map's style, and the builders of all layers that the game's maps are made of. */
export class MapLayer {
  id = stringUtils.guid();
  type?: LayerType;
  source?: string;
  sourceLayer?: string;
  paint?: MapPaint;
  layout = { visibility: 'visible' };
  filterType?: FilterType;
  filter?: Expression;
  minzoom: number = MapConstants.MIN_ZOOM_LEVEL;
  maxzoom: number = MapConstants.MAX_ZOOM_LEVEL;

  /** Joins several filters by the layer's filter type, which is "all" until another is set. */
  set filters(filters: Filters | null | undefined) {
    if (!filters) return;
    this.filterType ??= 'all';
    this.filter = [this.filterType, ...filters];
  }

  toJSON(): Record<string, unknown> {
    const { id, type, paint, source, layout, filter, minzoom, maxzoom } = this;
    const layer = {
      id,
      type,
      paint: paint?.toJSON(),
      source,
      'source-layer': this.sourceLayer,
      layout,
      'filter-type': this.filterType,
      filter,
      minzoom,
      maxzoom,
    };
    return Object.fromEntries(Object.entries(layer).filter(([, value]) => value !== undefined));
  }

  // Outlines

  /** Borders and coasts. Lines of control, which no law recognises as borders, are dashed. */
  static getCountryOutlines(color: string, width: number, filters?: Filters | null): MapLayer[] {
    const build = (isControl: Expression, paint?: Partial<MapPaint>) => {
      const layer = buildBorders(LAYER_NAMES.COUNTRIES, LAYER_NAMES.COUNTRIES, {
        lineColor: color,
        lineWidth: width,
        ...paint,
      });
      layer.filters = [isControl, ...(filters ? [['any', ...filters.flatMap(onEitherSide)] as const] : [])];
      return layer;
    };
    return [build(['!has', 'CONTROL']), build(['has', 'CONTROL'], { lineDasharray: CONTROL_DASHES })];
  }

  /** The borders between the states of a country. */
  static getStateOutlines(color: string, opacity: number, filter?: Expression | null): MapLayer {
    const layer = buildBorders(LAYER_NAMES.STATES, LAYER_NAMES.STATES, {
      lineColor: color,
      lineWidth: LINE_WIDTH,
      lineOpacity: opacity,
      lineDasharray: DASHES,
    });
    if (filter) layer.filter = filter;
    if (opacity < 1) layer.minzoom = FAINT_LINES_FROM_ZOOM;
    return layer;
  }

  static getCustomOutlines(
    color: string,
    opacity: number,
    sourceLayer: string,
    width?: number,
    solid = false,
  ): MapLayer {
    const layer = buildBorders(LAYER_NAMES.CUSTOM, sourceLayer, {
      lineColor: color,
      lineWidth: width || LINE_WIDTH,
      lineOpacity: opacity,
      lineDasharray: solid ? undefined : DASHES,
    });
    if (opacity < 1) layer.minzoom = FAINT_LINES_FROM_ZOOM;
    return layer;
  }

  // Fills of one colour

  static getCountryFill(
    color: string,
    opacity: number,
    filters?: Filters | null,
    filterType?: FilterType,
    sameOutline = false,
    showBoundaries = false,
  ): MapLayer {
    const layer = buildLayer('fill', LAYER_NAMES.COUNTRIES, LAYER_NAMES.COUNTRIES, {
      fillColor: color,
      fillOpacity: opacity,
      fillOutlineColor: showBoundaries && !sameOutline ? darken(color) : color,
    });
    if (filters) layer.filterType = filterType;
    layer.filters = filters;
    return layer;
  }

  static getStateFill(color: string, filter?: Expression | null): MapLayer {
    const layer = buildFill(LAYER_NAMES.STATES, color);
    layer.id = LAYER_NAMES.STATES;
    if (filter) layer.filter = filter;
    return layer;
  }

  static getCustomFill(color: string, sourceLayer: string): MapLayer {
    return buildLayer('fill', LAYER_NAMES.CUSTOM, sourceLayer, {
      fillColor: color,
      fillOutlineColor: darken(color),
    });
  }

  /** All mountain ranges, or those of a category. */
  static getMountainsFill(color: string, category?: QVStaticCategory | null): MapLayer {
    return buildFeatureFill(LAYER_NAMES.MOUNTAINS, color, category);
  }

  /** All seas, or those of a category. */
  static getMarineFill(color: string, category?: QVStaticCategory | null): MapLayer {
    return buildFeatureFill(LAYER_NAMES.MARINE, color, category);
  }

  /** All lakes, or those on whose shores a country lies. */
  static getLakesLayer(color: string, adm0_a3?: string): MapLayer {
    const layer = buildLayer('fill', LAYER_NAMES.WATER, 'lakes', {
      fillColor: color,
      fillOutlineColor: darken(color, 20),
    });
    if (adm0_a3) layer.filter = ['has', adm0_a3];
    return layer;
  }

  /** Large rivers are drawn wider; all grow clearer as the map comes nearer. */
  static getRiversLayer(color: string): MapLayer[] {
    const layer = buildLayer('line', LAYER_NAMES.WATER, 'rivers', {
      lineColor: color,
      lineWidth: ['interpolate', ['linear'], ['get', 'scalerank'], 3, 1.5, 10, 0.1],
      lineOpacity: ['interpolate', ['linear'], ['zoom'], 3, 0.3, 5, 0.5],
    });
    layer.filter = ['<=', 'scalerank', 10];
    layer.minzoom = 3;
    return [layer];
  }

  static getUrbanAreasLayer(color: string): MapLayer {
    return buildLayer('fill', LAYER_NAMES.URBAN, 'urban_areas', {
      fillColor: darken(color, 60),
      fillOpacity: 0.1,
    });
  }

  /** The shaded relief over everything. It fades out close up, where its coarse hills would look like stains. */
  static getRaster(): MapLayer {
    const rasterOpacity: Expression = ['interpolate', ['linear'], ['zoom'], 3, 0.2, 4, 0];
    const layer = buildLayer('raster', LAYER_NAMES.RASTER, undefined, { rasterOpacity });
    layer.id = LAYER_NAMES.RASTER;
    layer.maxzoom = 4;
    return layer;
  }

  // Fills of the coloured look

  /** The countries of one colour group, from 1 to 13. */
  static getColoredCountryFill(
    group: number,
    filter: Expression | null | undefined,
    theme: MapTheme,
  ): MapLayer {
    const layer = buildFill(LAYER_NAMES.COUNTRIES, getPaletteColor(group - 1, theme), '#ffffff');
    const hasGroup: Expression = ['==', 'MAPCOLOR13', group];
    layer.filter = filter ? ['all', hasGroup, filter] : hasGroup;
    return layer;
  }

  /** One state; nothing if none is named. */
  static getColoredStateFill(
    index: number,
    property: string | null | undefined,
    value: string | null | undefined,
    theme: MapTheme,
  ): MapLayer | null {
    if (!property || !value) return null;
    const layer = buildFill(LAYER_NAMES.STATES, getPaletteColor(index - 1, theme), '#ffffff');
    layer.filter = ['==', property, value];
    return layer;
  }

  static getColoredMountainsFill(category: QVStaticCategory | null, theme: MapTheme): MapLayer[] {
    return buildColoredFeatures(LAYER_NAMES.MOUNTAINS, category, (index) => getPaletteColor(index, theme));
  }

  static getColoredMarineFill(category: QVStaticCategory | null, theme: MapTheme): MapLayer[] {
    return buildColoredFeatures(LAYER_NAMES.MARINE, category, (index) => getFlatColor(index, theme));
  }

  /** The regions of one layer, each in the colour that the map data gives it, as countries have theirs. */
  static getColoredCustomFill(sourceLayer: string | null | undefined, theme: MapTheme): MapLayer[] {
    if (!sourceLayer) return [];
    return theme.colors.COLORED_MAP_COLORS.map((_, place) => {
      const layer = buildFill(LAYER_NAMES.CUSTOM, getFlatColor(place, theme));
      layer.sourceLayer = sourceLayer;
      layer.filter = ['==', 'MAPCOLOR13', place + 1];
      return layer;
    });
  }

  // Highlights

  /** Shadow, fill and line of one kind, matching nothing until a screen gives them a filter of its own. */
  static getHighlightingLayers(
    kind: HighlightKind,
    source: AreaSource,
    sourceLayer: string | null | undefined,
    color: string,
  ): MapLayer[] {
    const { SHADOW, FILL, LINE } = HIGHLIGHT_SETTINGS;
    const part = (name: HighlightPart, type: LayerType, paint: Partial<MapPaint>) => {
      const layer = buildLayer(type, source, sourceLayer || source, paint);
      layer.id = `${HIGHLIGHT_LAYER_NAMES[`${kind}_${name}`]}_${source}`;
      layer.filter = MATCHES_NOTHING;
      return layer;
    };
    return [
      part('SHADOW', 'line', {
        lineColor: SHADOW.COLOR,
        lineWidth: SHADOW.WIDTH,
        lineOpacity: SHADOW.OPACITY,
      }),
      part('FILL', 'fill', { fillColor: color, fillOpacity: FILL.OPACITY }),
      part('LINE', 'line', { lineColor: darken(color), lineWidth: LINE.WIDTH, lineOpacity: LINE.OPACITY }),
    ];
  }

  // Locations in the colour of a score or a result: a fill and its outline each

  static getFillLayers(color: string, filters: Filters, source: string, sourceLayer = source): MapLayer[] {
    const fill = buildLayer('fill', source, sourceLayer, { fillColor: color, fillOpacity: 1 });
    const line = buildLayer('line', source, sourceLayer, {
      lineColor: darken(color, 20),
      lineWidth: 1,
      lineOpacity: 1,
    });
    fill.filters = filters;
    line.filters = filters;
    return [fill, line];
  }

  static getLearnCountryFill = (location: QVStaticLocation) =>
    fillPlayed(findCountry(location), location.getCombinedScoreColor());
  static getLearnStateFill = (location: QVStaticLocation, property: string, countryFilter: Expression) =>
    fillPlayed(findState(location, property, countryFilter), location.getCombinedScoreColor());
  static getLearnMountainFill = (location: QVStaticLocation) =>
    fillPlayed(findMountain(location), location.getCombinedScoreColor());
  static getLearnMarineFill = (location: QVStaticLocation) =>
    fillPlayed(findSea(location), location.getCombinedScoreColor());
  static getLearnCustomFill = (location: QVStaticLocation) =>
    fillPlayed(findRegion(location), location.getCombinedScoreColor());

  static getPlayCountryFill = (location: QVStaticLocation) =>
    fillPlayed(findCountry(location), location.getDistanceScoreColor());
  static getPlayStateFill = (location: QVStaticLocation, property: string, countryFilter: Expression) =>
    fillPlayed(findState(location, property, countryFilter), location.getDistanceScoreColor());
  static getPlayMountainFill = (location: QVStaticLocation) =>
    fillPlayed(findMountain(location), location.getDistanceScoreColor());
  static getPlayMarineFill = (location: QVStaticLocation) =>
    fillPlayed(findSea(location), location.getDistanceScoreColor());
  static getPlayCustomFill = (location: QVStaticLocation) =>
    fillPlayed(findRegion(location), location.getDistanceScoreColor());

  static getResultsCountryFill = (result: ResultsLocation) =>
    fillResult(findCountry(result.location), result);
  static getResultsStateFill = (result: ResultsLocation, property: string, countryFilter: Expression) =>
    fillResult(findState(result.location, property, countryFilter), result);
  static getResultsMountainFill = (result: ResultsLocation) =>
    fillResult(findMountain(result.location), result);
  static getResultsMarineFill = (result: ResultsLocation) => fillResult(findSea(result.location), result);
  static getResultsCustomFill = (result: ResultsLocation) => fillResult(findRegion(result.location), result);
}

/** A layer without filter; the background has no source. */
export function buildLayer(
  type: LayerType,
  source: string | undefined,
  sourceLayer: string | undefined,
  paint: Partial<MapPaint>,
): MapLayer {
  const layer = new MapLayer();
  layer.type = type;
  layer.source = source;
  layer.sourceLayer = sourceLayer;
  layer.paint = Object.assign(new MapPaint(), paint);
  return layer;
}

/** The borders of a layer are lines of their own, so that each is drawn once between two areas. */
function buildBorders(source: string, sourceLayer: string, paint: Partial<MapPaint>): MapLayer {
  return buildLayer('line', source, `${sourceLayer}_borders`, paint);
}

/** A border carries the properties of both of its countries, those of the second with "_2". */
const onEitherSide = (filter: Expression): Expression[] => {
  const [operator, property, ...values] = filter;
  return [filter, [operator, `${property}_2`, ...values]];
};

/** For sources with a single layer, which has the source's name. */
function buildFill(source: AreaSource, color: string, outline = darken(color, 20)): MapLayer {
  return buildLayer('fill', source, source, { fillColor: color, fillOutlineColor: outline });
}

// Features of mountains and seas are found by the number in their location's source id.

type FeatureSource = 'mountains' | 'marine';

const hasNumber = ({ sourceId }: QVStaticLocation): Expression => ['==', 'ne_id', Number(sourceId)];

function buildFeatureFill(
  source: FeatureSource,
  color: string,
  category?: QVStaticCategory | null,
): MapLayer {
  const layer = buildFill(source, color);
  layer.id = source;
  if (category) layer.filter = ['any', ...category.locations.map(hasNumber)];
  return layer;
}

function buildColoredFeatures(
  source: FeatureSource,
  category: QVStaticCategory | null,
  getColor: (index: number) => string,
): MapLayer[] {
  return (category?.locations ?? []).map((location) => {
    const layer = buildFill(source, getColor(numberUtils.sumOfDigits(Number(location.sourceId))));
    layer.id = location.sourceId ?? layer.id;
    layer.filter = hasNumber(location);
    return layer;
  });
}

function getPaletteColor(index: number, { settings, colors }: MapTheme): string {
  return MapConstants.getColorForIndex(index, settings.showHillshade, colors.COLORED_MAP_COLORS);
}

/** The plain colour, without the darker shade that other looks need for the relief. */
function getFlatColor(index: number, { colors }: MapTheme): string {
  return MapConstants.getColorForIndex(index, false, colors.COLORED_MAP_COLORS);
}

/** How to find a location's area in the tiles. */
interface Area {
  source: AreaSource;
  sourceLayer?: string;
  filters: Filters;
}

function findCountry({ locationType, gu_a3, adm0_a3 }: QVStaticLocation): Area | null {
  if (locationType !== LocationTypes.COUNTRY) return null;
  const code: Expression = gu_a3 ? ['==', 'GU_A3', gu_a3] : ['==', 'ADM0_A3', adm0_a3];
  return { source: 'countries', filters: [code] };
}

function findState(location: QVStaticLocation, property: string, countryFilter: Expression): Area | null {
  if (location.locationType !== LocationTypes.STATE) return null;
  return { source: 'states', filters: [['in', property, ...location.getIsos()], countryFilter] };
}

function findMountain(location: QVStaticLocation): Area | null {
  if (location.locationType !== LocationTypes.MOUNTAIN) return null;
  return { source: 'mountains', filters: [hasNumber(location)] };
}

function findSea(location: QVStaticLocation): Area | null {
  if (location.locationType !== LocationTypes.MARINE) return null;
  return { source: 'marine', filters: [hasNumber(location)] };
}

function findRegion({ locationType, customLocationType, sourceId }: QVStaticLocation): Area | null {
  if (locationType !== LocationTypes.CUSTOM) return null;
  const sourceLayer = MapConstants.getCustomLayerForCustomType(customLocationType);
  return { source: 'custom', sourceLayer, filters: [['==', 'uuid', sourceId]] };
}

/** Colours an area by its score. Without a score it keeps the colour of the map. */
function fillPlayed(area: Area | null, color: string): MapLayer[] {
  const isUnknownRegion = area?.source === 'custom' && !area.sourceLayer;
  if (!area || isUnknownRegion || color === StyleConstants.COLORS.UNPLAYED) return [];
  return fillArea(area, color);
}

function fillResult(area: Area | null, { resultStatus }: ResultsLocation): MapLayer[] {
  return area ? fillArea(area, staticData.getColorForResultStatus(resultStatus)) : [];
}

function fillArea({ source, sourceLayer, filters }: Area, color: string): MapLayer[] {
  return MapLayer.getFillLayers(color, filters, source, sourceLayer);
}
