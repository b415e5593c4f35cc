import { DashboardModes } from '../enumerations';

/** Gives the main screen for a stored value. Unknown values give the home view. */
export function toDashboardMode(stored: unknown): DashboardModes {
  const { HOME, CATEGORIES, SETTINGS } = DashboardModes;
  return [CATEGORIES, SETTINGS].find((mode) => mode === stored) ?? HOME;
}
