import { DashboardModes } from '../enumerations';

/** The main screen that a stored value stands for: home, unless it names another one that players can be on. */
export function toDashboardMode(stored: unknown): DashboardModes {
  const { HOME, CATEGORIES, SETTINGS } = DashboardModes;
  return [CATEGORIES, SETTINGS].find((mode) => mode === stored) ?? HOME;
}
