/*
 * Reads and writes the player's stored choices for the look of the map and bundles them for
 * drawing. Each getter asks SettingsManager anew under its key and nothing is kept here, so a
 * bundle is a snapshot that later setter calls don't reach. getMapSettings collects the display
 * choices through the single getters, and getMapTheme adds the colours that fit the map version.
 * The choices for animation and nearby locations are stored the same way but stay outside the
 * bundle.
 */
import { SETTING_KEYS as KEY } from './defaultSettings';
import { MapVersion } from './enumerations';
import { type MapColors, MapConstants } from './MapConstants';
import { SettingsManager } from './SettingsManager';

/** What a map draws. Online rounds carry it under these names. */
export interface MapDisplaySettings {
  /**
   * Filled by getMapSettings, this is COLOR or PLAIN. The type also admits RELIEF, which
   * getMapVersion turns into PLAIN.
   */
  mapVersion: MapVersion;
  showCountryBoundaries: boolean;
  showStateBoundaries: boolean;
  showHillshade: boolean;
  showBathymetry: boolean;
  showUrbanAreas: boolean;
  showRivers: boolean;
  /** The area under an answer lights up before it is confirmed. */
  highlightSelection: boolean;
}

export interface MapTheme {
  settings: MapDisplaySettings;
  colors: MapColors;
}

/** The player's choices for the look of the map. */
export const MapSettings = {
  /** Everything but the coloured look is plain. */
  getMapVersion: (): MapVersion =>
    SettingsManager.getValue(KEY.MAP_VERSION) === MapVersion.COLOR ? MapVersion.COLOR : MapVersion.PLAIN,
  // Stores the version as given: after RELIEF goes in, getMapVersion answers PLAIN. `void` drops
  // the result of the call, which the setters below pass on.
  setMapVersion: (version: MapVersion): void => void SettingsManager.setValue(KEY.MAP_VERSION, version),

  getShowCountryBoundaries: () => SettingsManager.getBoolean(KEY.SHOW_COUNTRY_BOUNDARIES),
  setShowCountryBoundaries: (on: boolean) => SettingsManager.setValue(KEY.SHOW_COUNTRY_BOUNDARIES, on),

  getShowStateBoundaries: () => SettingsManager.getBoolean(KEY.SHOW_STATE_BOUNDARIES),
  setShowStateBoundaries: (on: boolean) => SettingsManager.setValue(KEY.SHOW_STATE_BOUNDARIES, on),

  getShowHillshade: () => SettingsManager.getBoolean(KEY.SHOW_HILLSHADE),
  setShowHillshade: (on: boolean) => SettingsManager.setValue(KEY.SHOW_HILLSHADE, on),

  getShowBathymetry: () => SettingsManager.getBoolean(KEY.SHOW_BATHYMETRY),
  setShowBathymetry: (on: boolean) => SettingsManager.setValue(KEY.SHOW_BATHYMETRY, on),

  getShowUrbanAreas: () => SettingsManager.getBoolean(KEY.SHOW_URBAN_AREAS),
  setShowUrbanAreas: (on: boolean) => SettingsManager.setValue(KEY.SHOW_URBAN_AREAS, on),

  getShowRivers: () => SettingsManager.getBoolean(KEY.SHOW_RIVERS),
  setShowRivers: (on: boolean) => SettingsManager.setValue(KEY.SHOW_RIVERS, on),

  getHighlightSelection: () => SettingsManager.getBoolean(KEY.HIGHLIGHT_SELECTION),
  setHighlightSelection: (on: boolean) => SettingsManager.setValue(KEY.HIGHLIGHT_SELECTION, on),

  /** Camera moves are eased. */
  getAnimateMap: () => SettingsManager.getBoolean(KEY.ANIMATED_MAP),
  setAnimateMap: (on: boolean) => SettingsManager.setValue(KEY.ANIMATED_MAP, on),

  getShowNearbyLocations: () => SettingsManager.getBoolean(KEY.SHOW_NEARBY_LOCATIONS),
  setShowNearbyLocations: (on: boolean) => SettingsManager.setValue(KEY.SHOW_NEARBY_LOCATIONS, on),

  // Builds a new object at each call, so changing it doesn't touch the stored choices. The getters
  // are called on MapSettings and not on `this`, so the function also works when it is passed on
  // alone.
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

  // Settings and colours both take the version from getMapVersion, so they agree: a stored RELIEF
  // gives PLAIN in the settings and the plain colours beside it.
  getMapTheme: (): MapTheme => ({
    settings: MapSettings.getMapSettings(),
    colors: MapConstants.getDefaultMapColors(MapSettings.getMapVersion()),
  }),
};
