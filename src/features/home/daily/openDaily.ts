import { AlertManager } from '@/core/AlertManager';
import { NavigationManager } from '@/core/NavigationManager';
import { localizedString } from '@/localisation/localizedString';
import { Logger } from '@/platform/logger';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { store } from '@/store/store';
import { getBannerState } from './bannerState';

/** Its code comes after the first look at home; null while it can't be had. */
export const loadDailyManager = () =>
  import('@/features/daily')
    .then(({ DailyChallengeManager }) => DailyChallengeManager)
    .catch((error) => {
      Logger.warn('[DAILY] code not loaded', error);
      return null;
    });

/** Where the player has pressed. */
export type DailySource = 'banner' | 'week_row';

const slice = () => store.getState().dailyChallenge;
const isAtHome = () => NavigationManager.navigationRef.getCurrentRoute()?.name === 'Dashboard';

/** The longest that a press waits, ms. */
const PATIENCE = 15_000;

/** Resolves once the day's questions are there, or can't be had. */
const waitForQuestions = () =>
  new Promise<void>((resolve) => {
    const finish = () => {
      clearTimeout(timer);
      stop();
      resolve();
    };
    const look = () => {
      if (!['idle', 'loading'].includes(slice().manifestStatus)) finish();
    };
    const timer = setTimeout(finish, PATIENCE);
    const stop = store.subscribe(look);
    look();
  });

/** Leads to the day's questions as soon as they are there, unless the player has gone elsewhere by then. */
export async function openDaily(source: DailySource): Promise<void> {
  const manager = await loadDailyManager();
  // Maybe the device was offline, or a new day has just begun.
  manager?.ensureCurrentDay();
  if (manager) await waitForQuestions();
  if (!isAtHome()) return;
  if (!manager || slice().manifestStatus !== 'ready') {
    AlertManager.showError(localizedString('daily_card_unavailable'));
    return;
  }
  const state = source === 'banner' ? getBannerState(slice()) : null;
  const isWaiting = state === 'awaiting-submit';
  AppAnalyticsManager.trackDailyOpened(isWaiting ? 'banner_submit' : source, state);
  if (isWaiting) manager.submitFromBanner();
  NavigationManager.navigate('DailyChallenge');
}
