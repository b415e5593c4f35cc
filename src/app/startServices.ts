import { AudioManager } from '@/core/AudioManager';
import { AppConstants } from '@/core/build/AppConstants';
import { buildIndexes } from '@/data/DatabaseManager';
import { registerDataHooks } from '@/data/hooks';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { User } from '@/data/userdata/User';
import { showDailyDay } from '@/features/daily/dailyDay';
import { GameManager } from '@/features/game';
import { MapserverManager } from '@/map/MapserverManager';
import { runWhenIdle } from '@/platform/idle';
import { Logger } from '@/platform/logger';
import { onNotificationOpened } from '@/platform/notifications';
import { CloudManager } from '@/services/CloudManager';
import { queueShieldSave, showPendingCelebrations } from '@/services/celebrations/celebrations';
import { NotificationsManager } from '@/services/NotificationsManager';
import { PrivacyManager } from '@/services/PrivacyManager';
import { appChanges } from '@/store/appReducer';
import type { Dispatch, GetState } from '@/store/store';
import { AppManager } from './AppManager';
import { startFeatures } from './features';
import { openNotification } from './openNotification';
import { keepForOffline } from './versions';

/**
 * The part of the start that follows the databases. An error in a step is logged and doesn't keep the player from the
 * game.
 */
export async function startServices(dispatch: Dispatch, getState: GetState): Promise<void> {
  registerDataHooks({
    remindersChanged: NotificationsManager.updateReminders,
    queueShieldSave,
    showPendingCelebrations,
    syncBackup: CloudManager.sync,
  });
  const steps: [name: string, run: () => unknown, waits: boolean][] = [
    ['levels', () => QVStaticCategory.migrateLevels(), true],
    ['privacy', () => PrivacyManager.initialize(getState), true],
    ['app manager', () => AppManager.initialize(), false],
    // The home view shows today's result at once.
    ['daily', () => showDailyDay(User.getCurrentId()), false],
    ['audio', () => AudioManager.initialize(), true],
    ['notifications', () => NotificationsManager.initialize(), false],
    ['backup', () => CloudManager.initialize(), false],
    // The home view can start rounds.
    ['game', () => GameManager.initialize(getState, dispatch), true],
  ];
  for (const [name, run, waits] of steps) {
    const running = attempt(name, run);
    if (waits) await running;
  }
  dispatch(appChanges.initialize({ initializationComplete: true }));
  attempt('notifications', () => onNotificationOpened(openNotification));
  attempt('features', () => startFeatures(dispatch, getState));
  attempt('preparations', async () => {
    await runWhenIdle([buildIndexes]);
    // Everything else waits until the map is installed, so that the download is faster.
    await MapserverManager.whenInstalled();
    // Test builds share an address, so they can't be kept for offline use.
    if (AppConstants.isVariant('RELEASE')) keepForOffline();
  });
}

async function attempt(name: string, run: () => unknown): Promise<void> {
  try {
    await run();
  } catch (error) {
    Logger.error(`[APP] start-up step failed: ${name}`, error);
  }
}
