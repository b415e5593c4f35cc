import type { Settings } from './AppSettings';

/** The actions by which the settings manager updates the `settings` slice. */
export const SETTINGS_ACTION = {
  INITIALIZE: 'settings:action:initialize',
  UPDATE: 'settings:action:update',
} as const;

export type SettingsAction =
  | { type: typeof SETTINGS_ACTION.INITIALIZE; payload: { settings: Settings } }
  | { type: typeof SETTINGS_ACTION.UPDATE; payload: { key: string; value: unknown } };
