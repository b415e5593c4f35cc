/*
 * Reads the daily challenge state once from the store, so the message, the picture and the tracked
 * score come from the same snapshot. Tracking comes last: if sharing rejects, the error goes to
 * the caller and no share is counted.
 */
import { SettingsManager } from '@/core/settings/SettingsManager';
import { shareWithFriends } from '@/core/shareWithFriends';
import { stringUtils } from '@/core/utils/stringUtils';
import { localizedString } from '@/localisation/localizedString';
import { Logger } from '@/platform/logger';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { store } from '@/store/store';
import { drawShareCard } from './shareCard';
import { getSummaryStats, MAX_TOTAL_SCORE } from './useSummaryStats';

/** Shares the day's result as a picture, or as a text if that isn't possible. */
export async function shareResult(): Promise<void> {
  const state = store.getState().dailyChallenge;
  const stats = getSummaryStats(state);
  const message = localizedString('daily_summary_share_message', {
    score: stringUtils.numberString(stats.total),
    max: stringUtils.numberString(MAX_TOTAL_SCORE),
  });
  // A drawing that fails is logged and becomes null, so the message and link are still handed on
  // for sharing.
  const picture = await drawShareCard(stats).catch((error) => {
    Logger.warn('daily_share_capture_failed', error);
    return null;
  });
  await shareWithFriends({ message, url: SettingsManager.getConfiguration().SHARE_LINK, picture });
  AppAnalyticsManager.trackDailyResultShared(stats.total, state.todayHistory?.rank ?? null);
}
