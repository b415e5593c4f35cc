import { AppSettings } from '@/core/AppSettings';
import type { SettingKey, Settings } from '@/core/defaultSettings';
import { MapSettings } from '@/core/MapSettings';
import type { TextKey } from '@/localisation/localizedString';

/** A setting that is on or off, as a row. */
export interface SwitchRow {
  key: { [K in SettingKey]: Settings[K] extends boolean ? K : never }[SettingKey];
  title: TextKey;
  subtitle?: TextKey;
  setValue: (on: boolean) => void;
}

export const REPETITION_MODE: SwitchRow = {
  key: 'REPETITION_MODE_ENABLED',
  title: 'settings_repetition_mode_title',
  subtitle: 'settings_repetition_mode_subtitle',
  setValue: AppSettings.setRepetitionModeEnabled,
};

export const VOICES: SwitchRow = {
  key: 'VOICES_ON',
  title: 'Cheering voices',
  setValue: AppSettings.setVoicesOn,
};

/** What the maps show, beside their look. */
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
