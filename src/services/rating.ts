import dayjs from 'dayjs';
import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { now } from '@/platform/clock';
import { Logger } from '@/platform/logger';
import { requestStoreReview } from '@/platform/storeReview';

/** Whether to ask for a rating: only players who know the game, and not too often. */
export function shouldShowRatingPrompt(): boolean {
  if (AppConstants.isVariant('TESTING_RATING')) return true;
  const { ROUNDS_PLAYED_TRESHOLD, STARTED_TRESHOLD, INTERVAL } =
    SettingsManager.getConfiguration().RATING_V2.android;
  const rounds = AppSettings.getRoundsStarted();
  const starts = AppSettings.getStartCounter();
  const last = AppSettings.getRatingPromptDate();
  // An unreadable date gives NaN, which is never below the interval.
  const days = last ? dayjs(now()).diff(dayjs(last), 'day') : Number.POSITIVE_INFINITY;
  if (rounds >= ROUNDS_PLAYED_TRESHOLD && starts >= STARTED_TRESHOLD && !(days < INTERVAL)) return true;
  Logger.log('[APP] no rating prompt yet', { rounds, starts, days });
  return false;
}

export function showRatingPrompt(): void {
  if (!shouldShowRatingPrompt()) return;
  requestStoreReview();
  AppSettings.setRatingPromptDate();
}
