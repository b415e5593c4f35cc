import { now } from '@/platform/clock';
import { DashboardModes, GameMode } from '../../enumerations';
import { CONFIGURATION } from '../configuration';
import { toDashboardMode } from '../dashboardMode';
import { GameSettings } from '../GameSettings';
import { oneOf, optional, record, setting, text } from '../kinds';
import { reviews } from '../reviewHandlers';
import { SettingsManager } from '../SettingsManager';

// The screen, topic and category that the player used last.
const { defaults, get, set, reads, writes } = SettingsManager.define('preference', {
  /** Each start begins with the home view, whatever is stored. */
  DASHBOARD_MODE_NEW: setting(oneOf(DashboardModes), DashboardModes.HOME),
  /** When each home tile was last used, ms since 1970. */
  HOME_TILE_LAST_USED: setting(record<number>, {}),
  LAST_TOPIC: setting(text, CONFIGURATION.DEFAULT_TOPIC_ID),
  LAST_CATEGORY: setting(text, CONFIGURATION.DEFAULT_CATEGORY_ID),
  LAST_LOCATION: optional(text),
});

export { defaults };

export const accessors = {
  getLastTopicID: reads('LAST_TOPIC'),
  /** Another topic also selects its first category. */
  setLastTopicID(topicId: string): void {
    if (get('LAST_TOPIC') === topicId) return;
    set('LAST_TOPIC', topicId);
    const categoryId = reviews().getFirstCategoryId(topicId);
    if (categoryId) set('LAST_CATEGORY', categoryId);
  },

  getLastCategoryID: reads('LAST_CATEGORY'),
  setLastCategoryID: writes('LAST_CATEGORY'),

  getLastLocationID: reads('LAST_LOCATION'),
  setLastLocationID: writes('LAST_LOCATION'),

  getHomeTileLastUsed: reads('HOME_TILE_LAST_USED'),
  setHomeTileLastUsed: (tile: string) =>
    set('HOME_TILE_LAST_USED', { ...get('HOME_TILE_LAST_USED'), [tile]: now() }),

  getDashboardMode: () => toDashboardMode(get('DASHBOARD_MODE_NEW')),
  /** Shows a main screen. The categories also get a game mode, by default learning. */
  setDashboardMode(mode: DashboardModes, gameMode?: GameMode | null): void {
    set('DASHBOARD_MODE_NEW', mode);
    if (mode === DashboardModes.CATEGORIES) GameSettings.setGameMode(gameMode ?? GameMode.LEARN);
  },
};
