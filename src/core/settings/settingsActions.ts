import type { Settings } from './AppSettings';

/** By these the settings manager keeps the `settings` slice up to date. */
export const SETTINGS_ACTION = {
  INITIALIZE: 'settings:action:initialize',
  UPDATE: 'settings:action:update',
} as const;

export type SettingsAction =
  | { type: typeof SETTINGS_ACTION.INITIALIZE; payload: { settings: Settings } }
  | { type: typeof SETTINGS_ACTION.UPDATE; payload: { key: string; value: unknown } };
