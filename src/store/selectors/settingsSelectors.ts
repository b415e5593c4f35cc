import { toDashboardMode } from '@/core/settings/dashboardMode';
import type { RootState } from '../store';

export const settingsSelectors = {
  /** Gives a text that no record has as its id when none is set. */
  getLastCategoryId: (state: RootState) => String(state.settings.LAST_CATEGORY),
  getLastTopicId: (state: RootState) => String(state.settings.LAST_TOPIC),
  getDashboardMode: (state: RootState) => toDashboardMode(state.settings.DASHBOARD_MODE_NEW),
  /** This and the next value change whenever stored progress may have changed. */
  getRoundsPlayed: (state: RootState) => state.settings.ROUNDS_PLAYED,
  getCloudLastUpdate: (state: RootState) => state.settings.CLOUD_DATA_LAST_UPDATE_NEW,
};
