import { AlertManager } from '@/core/AlertManager';
import { NavigationManager } from '@/core/NavigationManager';
import { localizedString } from '@/localisation/localizedString';
import { Logger } from '@/platform/logger';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { store } from '@/store/store';
import { getBannerState } from './bannerState';

/** Loads the manager's code after the home view has appeared. Gives null when that fails. */
export const loadDailyManager = () =>
  import('@/features/daily')
    .then(({ DailyChallengeManager }) => DailyChallengeManager)
    .catch((error) => {
      Logger.warn('[DAILY] code not loaded', error);
      return null;
    });

/** The control that the player has pressed. */
export type DailySource = 'banner' | 'week_row';

const slice = () => store.getState().dailyChallenge;
const isAtHome = () => NavigationManager.navigationRef.getCurrentRoute()?.name === 'Dashboard';

/** Opens the daily challenge once the day is up to date, unless the player has opened another screen by then. */
export async function openDaily(source: DailySource): Promise<void> {
  const manager = await loadDailyManager();
  await manager?.ensureCurrentDay();
  if (!isAtHome()) return;
  if (!manager || !slice().manifest) {
    const isUnmade = slice().manifestStatus === 'not-yet-generated';
    AlertManager.showError(localizedString(isUnmade ? 'daily_card_unavailable' : 'generic_connection_error'));
    return;
  }
  const state = source === 'banner' ? getBannerState(slice()) : null;
  const isWaiting = state === 'awaiting-submit';
  AppAnalyticsManager.trackDailyOpened(isWaiting ? 'banner_submit' : source, state);
  if (isWaiting) manager.submitFromBanner();
  NavigationManager.navigate('DailyChallenge');
}
