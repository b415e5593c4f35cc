import { stringUtils } from '@/core/utils/stringUtils';
import { localizedString } from '@/localisation/localizedString';
import { Logger } from '@/platform/logger';
import { shareFile, shareMessage } from '@/platform/share';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { store } from '@/store/store';
import { drawShareCard } from './shareCard';
import { getSummaryStats, MAX_TOTAL_SCORE } from './useSummaryStats';

/** Sends the day's result as a picture, and where that fails as a sentence. */
export async function shareResult(): Promise<void> {
  const state = store.getState().dailyChallenge;
  const stats = getSummaryStats(state);
  const message = localizedString('daily_summary_share_message', {
    score: stringUtils.numberString(stats.total),
    max: stringUtils.numberString(MAX_TOTAL_SCORE),
  });
  try {
    await shareFile(await drawShareCard(stats), message);
  } catch (error) {
    Logger.warn('daily_share_capture_failed', error);
    await shareMessage(message);
  }
  const rank = state.serverResult?.rank ?? state.todayHistory?.rank ?? null;
  AppAnalyticsManager.trackDailyResultShared(stats.total, rank);
}
