import { AppSettings } from '@/core/settings/AppSettings';
import { MapSettings } from '@/core/settings/MapSettings';
import type { SwitchRow } from '@/kit/SettingSwitch';
import { CloudManager } from '@/services/CloudManager';

export const REPETITION_MODE: SwitchRow = {
  key: 'REPETITION_MODE_ENABLED',
  title: 'settings_repetition_mode_title',
  subtitle: 'settings_repetition_mode_subtitle',
  setValue: AppSettings.setRepetitionModeEnabled,
};

export const SOUND: SwitchRow = { key: 'SOUND_ON', title: 'Sound on', setValue: AppSettings.setSoundOn };

export const MUSIC: SwitchRow = {
  key: 'BACKGROUND_SOUND_ON',
  title: 'Background Music',
  setValue: AppSettings.setBackgroundSoundOn,
};

export const VOICES: SwitchRow = {
  key: 'VOICES_ON',
  title: 'Cheering voices',
  setValue: AppSettings.setVoicesOn,
};

/** Switching the backup off asks the player first, so it may stay on. */
export const BACKUP: SwitchRow = {
  key: 'CLOUD_DATA',
  title: 'Save data in Cloud',
  setValue: (on) => void CloudManager.changeCloudStatus(on),
};

export const ANALYTICS: SwitchRow = {
  key: 'ANALYTICS_ON',
  title: 'settings_analytics_title',
  subtitle: 'settings_analytics_subtitle',
  setValue: AppSettings.setAnalyticsOn,
};

/** The optional contents of the maps. */
export const MAP_ROWS: readonly SwitchRow[] = [
  {
    key: 'SHOW_COUNTRY_BOUNDARIES',
    title: 'Show country borders',
    setValue: MapSettings.setShowCountryBoundaries,
  },
  { key: 'SHOW_STATE_BOUNDARIES', title: 'Show state borders', setValue: MapSettings.setShowStateBoundaries },
  {
    key: 'SHOW_BATHYMETRY',
    title: 'Show ocean details',
    subtitle: 'Switch off for better performance',
    setValue: MapSettings.setShowBathymetry,
  },
  {
    key: 'SHOW_HILLSHADE',
    title: 'Show terrain details',
    subtitle: 'Switch off for better performance',
    setValue: MapSettings.setShowHillshade,
  },
  { key: 'SHOW_RIVERS', title: 'Show rivers', setValue: MapSettings.setShowRivers },
  {
    key: 'SHOW_URBAN_AREAS',
    title: 'Show urban areas',
    subtitle: 'Highlight densly populated areas',
    setValue: MapSettings.setShowUrbanAreas,
  },
  {
    key: 'HIGHLIGHT_SELECTION',
    title: 'Highlight selection',
    subtitle: 'Highlight the selected country or state',
    setValue: MapSettings.setHighlightSelection,
  },
  { key: 'ANIMATED_MAP', title: 'Animate Map', setValue: MapSettings.setAnimateMap },
  {
    key: 'SHOW_NEARBY_LOCATIONS',
    title: 'Show nearby locations',
    subtitle: 'Show nearby countries with results',
    setValue: MapSettings.setShowNearbyLocations,
  },
];
