import { CategoryTypes, type GameMode, MapType, QVZoomStyle } from '@/core/enumerations';
import type { CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapTypeTable } from '@/core/geo/mapTypeTable';
import { getTapTolerance } from '@/core/geo/tapTolerance';
import { MapSettings } from '@/core/settings/MapSettings';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { Logger } from '@/platform/logger';
import { getGameLayers } from './gameStyle';
import type { MapLayer } from './MapLayer';
import { MapStyle } from './MapStyle';
import { MapserverManager } from './MapserverManager';
import { type MapThemeOverride, overlayMapTheme } from './mapTheme';
import { getDashboardLayers, getResultsLayers } from './progressStyle';
import type { ResultsLocation } from './ResultsLocation';
import { StyleLayers } from './StyleLayers';

/** The region that a map shows at first. Spreads are degrees. */
export interface ZoomInfo {
  zoomStyle: QVZoomStyle;
  coordinateBounds: CoordinateBounds;
  latitudeSpread: number;
  longitudeSpread: number;
  minLatitudeSpread: number;
  minLongitudeSpread: number;
}

const WORLD_BOUNDS = MapTypeTable[MapType.WORLD].zoomBounds;
const MAX_SPREAD = 60;

/** Makes the styles of one map screen, as texts, and knows which region its map shows. */
export class MapStyleFactory extends StyleLayers {
  /** The map on which questions are answered. */
  getStyleForCategory(category: QVStaticCategory | null, themeOverride?: MapThemeOverride | null): string {
    this.setCategory(category);
    const { mapType, categoryType, isPlaceCategory, customType } = this;
    return this.getStyle(mapType, categoryType, isPlaceCategory, themeOverride, customType);
  }

  /** The same for any kind of category on a map region. */
  getStyle(
    mapType: MapType,
    categoryType: string,
    isPlaceCategory: boolean,
    themeOverride?: MapThemeOverride | null,
    customType?: string | null,
  ): string {
    this.initMapTheme(themeOverride);
    this.mode = 'game';
    this.mapType = mapType;
    this.categoryType = categoryType;
    this.isPlaceCategory = isPlaceCategory;
    this.customType = customType ?? null;
    return MapStyleFactory.createMapStyle(getGameLayers(this));
  }

  /** The map of a category in the colours of the player's scores. */
  getDashboardStyleForCategory(category: QVStaticCategory | null, gameMode: GameMode | null): string {
    this.initMapTheme();
    this.mode = 'dashboard';
    this.setCategory(category);
    this.gameMode = gameMode;
    return MapStyleFactory.createMapStyle(getDashboardLayers(this));
  }

  /** The map of a finished round in the colours of its results. */
  getResultsStyle(category: QVStaticCategory | null, results: readonly ResultsLocation[]): string {
    this.initMapTheme();
    this.mode = 'results';
    this.setCategory(category);
    return MapStyleFactory.createMapStyle(getResultsLayers(this, results));
  }

  /** Uses the player's own look, changed by what an online round asks for. */
  initMapTheme(override?: MapThemeOverride | null): void {
    this.mapTheme = overlayMapTheme(MapSettings.getMapTheme(), override);
  }

  private setCategory(category: QVStaticCategory | null): void {
    this.qvStaticCategory = category;
    this.mapType = category?.mapType ?? MapType.WORLD;
    this.categoryType = category?.categoryType ?? CategoryTypes.COUNTRIES;
    this.isPlaceCategory = category?.isPlaceCategory ?? false;
    this.customType = category?.customType ?? null;
    MapserverManager.prioritize(this.categoryType);
  }

  static createMapStyle(layers: readonly MapLayer[]): string {
    const style = new MapStyle();
    style.layers = layers;
    return JSON.stringify(style);
  }

  // The region

  getZoomBounds(): CoordinateBounds {
    const bounds = this.qvStaticCategory?.getBounds() ?? MapConstants.getZoomBoundsForMapType(this.mapType);
    if (!bounds) Logger.log('[MAP] Zoom bounds not found', this.mapType);
    return bounds ?? WORLD_BOUNDS;
  }

  getZoomInfo(): ZoomInfo {
    const coordinateBounds = this.getZoomBounds();
    const latitudeSpread = coordinateBounds.ne.latitude - coordinateBounds.sw.latitude;
    const longitudeSpread = coordinateBounds.ne.longitude - coordinateBounds.sw.longitude;
    return {
      zoomStyle: QVZoomStyle.BOUNDING_BOX,
      coordinateBounds,
      latitudeSpread,
      longitudeSpread,
      minLatitudeSpread: Math.min(latitudeSpread, MAX_SPREAD),
      minLongitudeSpread: Math.min(longitudeSpread, MAX_SPREAD),
    };
  }

  /** The closeness threshold of a category's map, in metres. */
  static getTreshold(category?: QVStaticCategory | null): number {
    return getTapTolerance(category?.mapType ?? MapType.WORLD);
  }
}
