import { MapVersion } from '../enumerations';
import { type MapColors, MapConstants } from '../geo/MapConstants';
import { SETTING_KEYS as KEY } from './defaultSettings';
import { reads, SettingsManager, writes } from './SettingsManager';

/** What a map draws. Online rounds carry it under these names. */
export interface MapDisplaySettings {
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
  setMapVersion: (version: MapVersion): void => void SettingsManager.setValue(KEY.MAP_VERSION, version),

  getShowCountryBoundaries: reads(KEY.SHOW_COUNTRY_BOUNDARIES),
  setShowCountryBoundaries: writes(KEY.SHOW_COUNTRY_BOUNDARIES),

  getShowStateBoundaries: reads(KEY.SHOW_STATE_BOUNDARIES),
  setShowStateBoundaries: writes(KEY.SHOW_STATE_BOUNDARIES),

  getShowHillshade: reads(KEY.SHOW_HILLSHADE),
  setShowHillshade: writes(KEY.SHOW_HILLSHADE),

  getShowBathymetry: reads(KEY.SHOW_BATHYMETRY),
  setShowBathymetry: writes(KEY.SHOW_BATHYMETRY),

  getShowUrbanAreas: reads(KEY.SHOW_URBAN_AREAS),
  setShowUrbanAreas: writes(KEY.SHOW_URBAN_AREAS),

  getShowRivers: reads(KEY.SHOW_RIVERS),
  setShowRivers: writes(KEY.SHOW_RIVERS),

  getHighlightSelection: reads(KEY.HIGHLIGHT_SELECTION),
  setHighlightSelection: writes(KEY.HIGHLIGHT_SELECTION),

  /** Camera moves are eased. */
  getAnimateMap: reads(KEY.ANIMATED_MAP),
  setAnimateMap: writes(KEY.ANIMATED_MAP),

  getShowNearbyLocations: reads(KEY.SHOW_NEARBY_LOCATIONS),
  setShowNearbyLocations: writes(KEY.SHOW_NEARBY_LOCATIONS),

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

  getMapTheme: (): MapTheme => ({
    settings: MapSettings.getMapSettings(),
    colors: MapConstants.getDefaultMapColors(MapSettings.getMapVersion()),
  }),
};
