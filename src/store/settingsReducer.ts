import { DEFAULT_SETTINGS, type Settings } from '@/core/settings/AppSettings';
import { SETTINGS_ACTION, type SettingsAction } from '@/core/settings/settingsActions';

export const ACTION = SETTINGS_ACTION;

/** A copy of all settings, kept up to date by the settings manager. */
export function reducer(
  state: Settings = structuredClone(DEFAULT_SETTINGS),
  action: SettingsAction,
): Settings {
  switch (action.type) {
    case ACTION.INITIALIZE:
      return { ...action.payload.settings };
    case ACTION.UPDATE:
      return { ...state, [action.payload.key]: action.payload.value };
    default:
      return state;
  }
}
