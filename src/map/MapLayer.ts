import { LocationTypes, type MapType } from '@/core/enumerations';
import {
  type AreaSource,
  type HighlightKind,
  type HighlightPart,
  MapConstants,
} from '@/core/geo/MapConstants';
import { styleUtils } from '@/core/look/styleUtils';
import type { MapTheme } from '@/core/settings/MapSettings';
import { numberUtils } from '@/core/utils/numberUtils';
import { stringUtils } from '@/core/utils/stringUtils';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { type Expression, MapPaint } from './MapPaint';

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
const COLOR_GROUPS = 13;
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

  // Fills of the coloured look, one layer for all areas

  /** Neighbouring countries are in different colour groups, from 1 to 13. */
  static getColoredCountryFill(filters: Filters | null | undefined, theme: MapTheme): MapLayer | null {
    const groups = Array.from({ length: COLOR_GROUPS + 1 }, (_, group) => group);
    const colors = new Map(groups.map((group) => [group, getPaletteColor(group - 1, theme)]));
    const layer = buildColoredFill(LAYER_NAMES.COUNTRIES, 'MAPCOLOR13', colors, () => '#ffffff');
    if (layer?.filter && filters) layer.filters = [layer.filter, ['any', ...filters]];
    return layer;
  }

  /** `places` are the states' places in the palette, by the value of their property. */
  static getColoredStateFill(
    property: string,
    places: readonly (readonly [state: string, place: number])[],
    theme: MapTheme,
  ): MapLayer | null {
    const colors = new Map(places.map(([state, place]) => [state, getPaletteColor(place - 1, theme)]));
    return buildColoredFill(LAYER_NAMES.STATES, property, colors, () => '#ffffff');
  }

  static getColoredMountainsFill(category: QVStaticCategory | null, theme: MapTheme): MapLayer | null {
    return buildColoredFeatures(LAYER_NAMES.MOUNTAINS, category, (index) => getPaletteColor(index, theme));
  }

  static getColoredMarineFill(category: QVStaticCategory | null, theme: MapTheme): MapLayer | null {
    return buildColoredFeatures(LAYER_NAMES.MARINE, category, (index) => getFlatColor(index, theme));
  }

  /** The regions of one layer, each in the colour that the map data gives it, as countries have theirs. */
  static getColoredCustomFill(sourceLayer: string | null | undefined, theme: MapTheme): MapLayer | null {
    if (!sourceLayer) return null;
    const colors = new Map(theme.colors.COLORED_MAP_COLORS.map((_, at) => [at + 1, getFlatColor(at, theme)]));
    const layer = buildColoredFill(LAYER_NAMES.CUSTOM, 'MAPCOLOR13', colors);
    if (layer) layer.sourceLayer = sourceLayer;
    return layer;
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

  // Scores and results

  /** The areas of places in colours of their own, with darker outlines. Places without an area are left out. */
  static getAreaFills(places: readonly ColoredPlace[]): MapLayer[] {
    const groups = new Map<string, { area: Area; colors: Colors }>();
    for (const { location, mapType, color } of places) {
      const area = findArea(location, mapType);
      if (!area) continue;
      const key = `${area.sourceLayer} ${area.property} ${area.country}`;
      const group = groups.get(key) ?? { area, colors: new Map() };
      groups.set(key, group);
      for (const value of area.values) group.colors.set(value, color);
    }
    const levelOf = ({ property }: Area) => LEVELS[property] ?? LEVELS.GU_A3 + 1;
    return [...groups.values()]
      .sort((a, b) => levelOf(a.area) - levelOf(b.area))
      .flatMap(({ area: { source, sourceLayer, property, country }, colors }) => {
        const lineColor = chooseColor(property, colors, (color) => darken(color, 20));
        const layers = [
          buildLayer('fill', source, sourceLayer, {
            fillColor: chooseColor(property, colors),
            fillOpacity: 1,
          }),
          buildLayer('line', source, sourceLayer, { lineColor, lineWidth: 1, lineOpacity: 1 }),
        ];
        const isColored: Expression = ['in', property, ...colors.keys()];
        for (const layer of layers)
          layer.filters = country ? [isColored, ['==', 'adm0_a3', country]] : [isColored];
        return layers;
      });
  }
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
function buildFill(source: AreaSource, color: string): MapLayer {
  return buildLayer('fill', source, source, { fillColor: color, fillOutlineColor: darken(color, 20) });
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
): MapLayer | null {
  const ids = (category?.locations ?? []).map(({ sourceId }) => Number(sourceId));
  const colors = new Map(ids.map((id) => [id, getColor(numberUtils.sumOfDigits(id))]));
  return buildColoredFill(source, 'ne_id', colors);
}

/** The colours of areas by the value of one of their properties. */
type Colors = Map<string | number, string>;

/** A colour that the map finds by itself. A layer for each colour would have to be computed for every tile. */
const chooseColor = (property: string, colors: Colors, change = (color: string) => color): Expression => [
  'match',
  ['get', property],
  ...Array.from(colors).flatMap(([value, color]) => [value, change(color)]),
  'transparent',
];

/** One layer for all areas of a source that have a colour. */
function buildColoredFill(
  source: AreaSource,
  property: string,
  colors: Colors,
  getOutline = (color: string) => darken(color, 20),
): MapLayer | null {
  if (colors.size === 0) return null;
  const layer = buildLayer('fill', source, source, {
    fillColor: chooseColor(property, colors),
    fillOutlineColor: chooseColor(property, colors, getOutline),
  });
  layer.filter = ['in', property, ...colors.keys()];
  return layer;
}

function getPaletteColor(index: number, { settings, colors }: MapTheme): string {
  return MapConstants.getColorForIndex(index, settings.showHillshade, colors.COLORED_MAP_COLORS);
}

/** The plain colour, without the darker shade that other looks need for the relief. */
function getFlatColor(index: number, { colors }: MapTheme): string {
  return MapConstants.getColorForIndex(index, false, colors.COLORED_MAP_COLORS);
}

export interface ColoredPlace {
  location: QVStaticLocation;
  /** The map on which it was asked for. It tells the country of a state. */
  mapType: MapType;
  color: string;
}

/** How to find a location's area in the tiles: by the values of a property. */
interface Area {
  source: AreaSource;
  sourceLayer: string;
  property: string;
  values: readonly (string | number)[];
  /** The country of a state. */
  country?: string;
}

/** Countries lie below their parts, and both below all that is inside them. */
const LEVELS: Readonly<Record<string, number>> = { ADM0_A3: 0, GU_A3: 1 };

function findArea(location: QVStaticLocation, mapType: MapType): Area | null {
  const { locationType, gu_a3, adm0_a3, sourceId } = location;
  const inSource = (source: AreaSource, property: string, ...values: Area['values']): Area => ({
    source,
    sourceLayer: source,
    property,
    values,
  });
  switch (locationType) {
    case LocationTypes.COUNTRY:
      return gu_a3 ? inSource('countries', 'GU_A3', gu_a3) : inSource('countries', 'ADM0_A3', adm0_a3 ?? '');
    case LocationTypes.STATE: {
      const property = MapConstants.getStateFieldForMapType(mapType);
      const country = MapConstants.getADM0_A3ForMapType(mapType);
      return property && country ? { ...inSource('states', property, ...location.getIsos()), country } : null;
    }
    case LocationTypes.MOUNTAIN:
      return inSource('mountains', 'ne_id', Number(sourceId));
    case LocationTypes.MARINE:
      return inSource('marine', 'ne_id', Number(sourceId));
    case LocationTypes.CUSTOM: {
      const sourceLayer = MapConstants.getCustomLayerForCustomType(location.customLocationType);
      return sourceLayer ? { ...inSource('custom', 'uuid', sourceId ?? ''), sourceLayer } : null;
    }
    default:
      return null;
  }
}
