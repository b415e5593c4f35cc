import { DashboardModes } from '@/core/enumerations';
import type { RootState } from '../store';

type DashboardMode = (typeof DashboardModes)[keyof typeof DashboardModes];

const MODES: readonly unknown[] = [DashboardModes.HOME, DashboardModes.CATEGORIES, DashboardModes.SETTINGS];

export const settingsSelectors = {
  /** A missing id becomes a text that no record has. */
  getLastCategoryId: (state: RootState) => String(state.settings.LAST_CATEGORY),
  getLastTopicId: (state: RootState) => String(state.settings.LAST_TOPIC),
  getDashboardMode: ({ settings }: RootState): DashboardMode =>
    MODES.includes(settings.DASHBOARD_MODE_NEW)
      ? (settings.DASHBOARD_MODE_NEW as DashboardMode)
      : DashboardModes.HOME,
  /** This and the next change when stored progress may have changed under an unchanged id. */
  getRoundsPlayed: (state: RootState) => state.settings.ROUNDS_PLAYED,
  getCloudLastUpdate: (state: RootState) => state.settings.CLOUD_DATA_LAST_UPDATE_NEW,
};
