import { toDashboardMode } from '@/core/settings/dashboardMode';
import type { RootState } from '../store';

export const settingsSelectors = {
  /** A missing id becomes a text that no record has. */
  getLastCategoryId: (state: RootState) => String(state.settings.LAST_CATEGORY),
  getLastTopicId: (state: RootState) => String(state.settings.LAST_TOPIC),
  getDashboardMode: (state: RootState) => toDashboardMode(state.settings.DASHBOARD_MODE_NEW),
  /** This and the next change when stored progress may have changed under an unchanged id. */
  getRoundsPlayed: (state: RootState) => state.settings.ROUNDS_PLAYED,
  getCloudLastUpdate: (state: RootState) => state.settings.CLOUD_DATA_LAST_UPDATE_NEW,
};
