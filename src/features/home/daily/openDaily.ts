import { AlertManager } from '@/core/AlertManager';
import { NavigationManager } from '@/core/NavigationManager';
import { localizedString } from '@/localisation/localizedString';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { store } from '@/store/store';
import type { BannerState } from './bannerState';

/** Its code comes after the first look at home. */
export const loadDailyManager = async () => (await import('@/features/daily')).DailyChallengeManager;

/** Leads to the day's questions, if there are any. */
export async function openDaily(source: string, cardState: BannerState | null): Promise<void> {
  const manager = await loadDailyManager();
  if (store.getState().dailyChallenge.manifestStatus !== 'ready') {
    AlertManager.showError(localizedString('daily_card_unavailable'));
    // Maybe the device was offline; then the next press finds them.
    manager.ensureCurrentDay();
    return;
  }
  const isWaiting = cardState === 'awaiting-submit';
  AppAnalyticsManager.trackDailyOpened(isWaiting ? 'banner_submit' : source, cardState);
  if (isWaiting) manager.submitFromBanner();
  NavigationManager.navigate('DailyChallenge');
}
