import { md5 } from 'js-md5';
import { AppConstants } from '@/core/build/AppConstants';
import { CategoryTypes, type GameMode, MapType, QVZoomStyle } from '@/core/enumerations';
import type { CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapTypeTable } from '@/core/geo/mapTypeTable';
import { getTapTolerance } from '@/core/geo/tapTolerance';
import { MapSettings } from '@/core/settings/MapSettings';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { now } from '@/platform/clock';
import { files } from '@/platform/files';
import { Logger } from '@/platform/logger';
import { getGameLayers } from './gameStyle';
import type { MapLayer } from './MapLayer';
import { MapStyle } from './MapStyle';
import { MapserverManager } from './MapserverManager';
import { type MapThemeOverride, overlayMapTheme } from './mapTheme';
import { getDashboardLayers, getResultsLayers } from './progressStyle';
import { type StyleKind, StyleLayers } from './StyleLayers';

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
const FILE = 'file://';

/** The time in the name of the last style file. It always rises, so that no two files share a name. */
let lastTime = 0;

/** Writes the style files of one map screen, and knows which region its map shows. */
export class MapStyleFactory extends StyleLayers {
  styleCacheIdentifier: string | null = null;
  styleCacheUrl: string | null = null;
  /** The newest file of each kind. */
  private readonly urls = new Map<StyleKind, string>();

  /** The map on which questions are answered; null if it can't be made. */
  async getStyleUrlForCategory(
    category: QVStaticCategory | null,
    themeOverride?: MapThemeOverride | null,
  ): Promise<string | null> {
    try {
      this.setCategory(category);
      const { mapType, categoryType, isPlaceCategory, customType } = this;
      return await this.getStyleUrl(mapType, categoryType, isPlaceCategory, themeOverride, customType);
    } catch (error) {
      Logger.error('[MAP] getStyleUrlForCategory', error);
      return null;
    }
  }

  /** The same for any kind of category on a map region. */
  async getStyleUrl(
    mapType: MapType | null,
    categoryType: string,
    isPlaceCategory: boolean,
    themeOverride?: MapThemeOverride | null,
    customType?: string | null,
  ): Promise<string> {
    if (mapType === null) throw new Error('No maptype specified');
    this.initMapTheme(themeOverride);
    this.mode = 'game';
    this.mapType = mapType;
    this.categoryType = categoryType;
    this.isPlaceCategory = isPlaceCategory;
    this.customType = customType ?? null;

    const cached = this.getCacheUrl('game');
    if (cached) return cached;
    const identifier = this.getStyleCacheIdentifier('game');
    const url = await this.write('game', getGameLayers(this));
    // Another request may have changed the factory while the file was written.
    if (identifier === this.getStyleCacheIdentifier('game')) this.setCacheUrl(url, 'game');
    return url;
  }

  /** The map of a category in the colours of the player's scores. Fails if it can't be written. */
  async getDashboardStyleUrlForCategory(
    category: QVStaticCategory | null,
    gameMode: GameMode | null,
  ): Promise<string> {
    this.initMapTheme();
    this.mode = 'dashboard';
    this.setCategory(category);
    this.gameMode = gameMode;
    return this.write('dashboard', getDashboardLayers(this));
  }

  /** The map of a finished round in the colours of its results. Fails if it can't be written. */
  async getResultsStyleUrl(
    category: QVStaticCategory | null,
    resultsLocations: StyleLayers['resultsLocations'],
    gameMode: GameMode,
  ): Promise<string> {
    this.initMapTheme();
    this.mode = 'results';
    this.setCategory(category);
    this.gameMode = gameMode;
    this.resultsLocations = resultsLocations;
    return this.write('results', getResultsLayers(this));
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

  // Files

  static async createMapStyle(kind: StyleKind, layers: readonly MapLayer[]): Promise<string> {
    const style = new MapStyle();
    style.layers = layers;
    lastTime = Math.max(now(), lastTime + 1);
    const path = `${files.documentsFolder}/mapstyle-${kind}.${lastTime}.json`;
    await files.write(path, JSON.stringify(style), { temporary: true });
    return FILE + path;
  }

  /** Deletes the file that the new one replaces, since a map reads its style only once. */
  private async write(kind: StyleKind, layers: readonly MapLayer[]): Promise<string> {
    const url = await MapStyleFactory.createMapStyle(kind, layers);
    const old = this.urls.get(kind);
    this.urls.set(kind, url);
    if (old === this.styleCacheUrl) this.styleCacheUrl = null;
    if (old) {
      const fail = (error: unknown) => Logger.log('[MAP] MapStyleFactory:delete', error);
      files.delete(old.slice(FILE.length)).catch(fail);
    }
    return url;
  }

  /** A text made of everything on which a game's style depends. */
  getStyleCacheIdentifier(kind: StyleKind): string {
    return [
      kind,
      this.mode,
      this.mapType,
      this.categoryType,
      this.qvStaticCategory?.uuid ?? 'none',
      md5(JSON.stringify(this.mapTheme.settings)),
      this.gameMode ?? 'none',
    ].join('-');
  }

  getCacheUrl(kind: StyleKind): string | null {
    if (AppConstants.isVariant('TESTING_MAP')) return null;
    return this.styleCacheIdentifier === this.getStyleCacheIdentifier(kind) ? this.styleCacheUrl : null;
  }

  setCacheUrl(url: string, kind: StyleKind): void {
    this.styleCacheIdentifier = this.getStyleCacheIdentifier(kind);
    this.styleCacheUrl = url;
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
