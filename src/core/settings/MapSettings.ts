/*
 * Registers the settings for the look of the map and gives typed access to them. Single values go
 * through `reads` and `writes`, while `getMapSettings` and `getMapTheme` gather them into one
 * object for a caller. Such an object is a snapshot: a later change of a setting doesn't reach it,
 * so it has to be fetched again.
 */
import { MapVersion } from '../enumerations';
import { type MapColors, MapConstants } from '../geo/MapConstants';
import { flag, oneOf, setting } from './kinds';
import { SettingsManager } from './SettingsManager';

/**
 * This runs when the module loads, and it must do so before `SettingsManager.initialize`, which
 * reads only keys that are already defined. The second argument of `setting` is the default, also
 * used by `get` when the value in memory is of the wrong kind.
 */
const { defaults, get, reads, writes } = SettingsManager.define('preference', {
  MAP_VERSION: setting(oneOf(MapVersion), MapVersion.PLAIN),
  SHOW_COUNTRY_BOUNDARIES: setting(flag, true),
  SHOW_STATE_BOUNDARIES: setting(flag, true),
  SHOW_BATHYMETRY: setting(flag, true),
  SHOW_RIVERS: setting(flag, true),
  SHOW_URBAN_AREAS: setting(flag, true),
  SHOW_HILLSHADE: setting(flag, true),
  HIGHLIGHT_SELECTION: setting(flag, true),
  ANIMATED_MAP: setting(flag, true),
  SHOW_NEARBY_LOCATIONS: setting(flag, false),
});

/**
 * `AppSettings` spreads these into `DEFAULT_SETTINGS`, from which the valid keys are derived.
 */
export { defaults };

/** What a map shows. Online rounds send it under these names. */
export interface MapDisplaySettings {
  /**
   * `getMapSettings` fills this with the plain or the coloured style only, even if another one is
   * stored.
   */
  mapVersion: MapVersion;
  showCountryBoundaries: boolean;
  showStateBoundaries: boolean;
  showHillshade: boolean;
  showBathymetry: boolean;
  showUrbanAreas: boolean;
  showRivers: boolean;
  /** The area of an answer is highlighted before the answer is confirmed. */
  highlightSelection: boolean;
}

/**
 * The colours have to belong to `settings.mapVersion`. Replacing one without the other would mix
 * two styles.
 */
export interface MapTheme {
  settings: MapDisplaySettings;
  colors: MapColors;
}

/** The player's choices for the look of the map. */
export const MapSettings = {
  /** Every value except the coloured style counts as plain. */
  getMapVersion: (): MapVersion =>
    get('MAP_VERSION') === MapVersion.COLOR ? MapVersion.COLOR : MapVersion.PLAIN,
  setMapVersion: writes('MAP_VERSION'),

  getShowCountryBoundaries: reads('SHOW_COUNTRY_BOUNDARIES'),
  setShowCountryBoundaries: writes('SHOW_COUNTRY_BOUNDARIES'),

  getShowStateBoundaries: reads('SHOW_STATE_BOUNDARIES'),
  setShowStateBoundaries: writes('SHOW_STATE_BOUNDARIES'),

  getShowHillshade: reads('SHOW_HILLSHADE'),
  setShowHillshade: writes('SHOW_HILLSHADE'),

  getShowBathymetry: reads('SHOW_BATHYMETRY'),
  setShowBathymetry: writes('SHOW_BATHYMETRY'),

  getShowUrbanAreas: reads('SHOW_URBAN_AREAS'),
  setShowUrbanAreas: writes('SHOW_URBAN_AREAS'),

  getShowRivers: reads('SHOW_RIVERS'),
  setShowRivers: writes('SHOW_RIVERS'),

  getHighlightSelection: reads('HIGHLIGHT_SELECTION'),
  setHighlightSelection: writes('HIGHLIGHT_SELECTION'),

  /** Whether the camera moves smoothly. */
  getAnimateMap: reads('ANIMATED_MAP'),
  setAnimateMap: writes('ANIMATED_MAP'),

  getShowNearbyLocations: reads('SHOW_NEARBY_LOCATIONS'),
  setShowNearbyLocations: writes('SHOW_NEARBY_LOCATIONS'),

  // Camera animation and nearby locations are left out, so a caller that needs them must read them
  // separately.
  getMapSettings: (): MapDisplaySettings => ({
    mapVersion: MapSettings.getMapVersion(),
    showCountryBoundaries: MapSettings.getShowCountryBoundaries(),
    showStateBoundaries: MapSettings.getShowStateBoundaries(),
    showHillshade: MapSettings.getShowHillshade(),
    showBathymetry: MapSettings.getShowBathymetry(),
    showUrbanAreas: MapSettings.getShowUrbanAreas(),
    showRivers: MapSettings.getShowRivers(),
    highlightSelection: MapSettings.getHighlightSelection(),
  }),

  // Both parts get the style from `getMapVersion` and not from the raw setting, so they agree.
  getMapTheme: (): MapTheme => ({
    settings: MapSettings.getMapSettings(),
    colors: MapConstants.getDefaultMapColors(MapSettings.getMapVersion()),
  }),
};
