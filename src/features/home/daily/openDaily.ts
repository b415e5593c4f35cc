import { AlertManager } from '@/core/AlertManager';
import { NavigationManager } from '@/core/NavigationManager';
import { localizedString } from '@/localisation/localizedString';
import { Logger } from '@/platform/logger';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { store } from '@/store/store';
import type { BannerState } from './bannerState';

/** Its code comes after the first look at home; null while it can't be had. */
export const loadDailyManager = () =>
  import('@/features/daily').then(
    ({ DailyChallengeManager }) => DailyChallengeManager,
    (error) => {
      Logger.warn('[DAILY] code not loaded', error);
      return null;
    },
  );

/** Leads to the day's questions, if there are any. */
export async function openDaily(source: string, cardState: BannerState | null): Promise<void> {
  const manager = await loadDailyManager();
  if (!manager || store.getState().dailyChallenge.manifestStatus !== 'ready') {
    AlertManager.showError(localizedString('daily_card_unavailable'));
    // Maybe the device was offline; then the next press finds them.
    manager?.ensureCurrentDay();
    return;
  }
  const isWaiting = cardState === 'awaiting-submit';
  AppAnalyticsManager.trackDailyOpened(isWaiting ? 'banner_submit' : source, cardState);
  if (isWaiting) manager.submitFromBanner();
  NavigationManager.navigate('DailyChallenge');
}
