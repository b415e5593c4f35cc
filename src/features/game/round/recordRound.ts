/*
 * Turns the end of a round into lasting records: a cloud sync, counters, the round's completion,
 * the review streak and, for play rounds, a score. What it needs to know of the round comes in as
 * arguments. `finishRound` calls `recordRound` first and `saveScore` after it, each in its own try
 * block, so an error thrown by one doesn't stop the other.
 */
import { GameMode, GameModeTitles, GameRoundTypeTitles } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { nowInSeconds } from '@/data/present';
import { recordRoundCompletion } from '@/data/recordRoundCompletion';
import { dayOf } from '@/data/rules/calendar';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { Score } from '@/data/userdata/Score';
import { User } from '@/data/userdata/User';
import { AppAnalyticsManager, GAME_VARIANT } from '@/services/AppAnalyticsManager';
import { CloudManager } from '@/services/CloudManager';
import { PrivacyManager } from '@/services/PrivacyManager';
import type { GamePlayer, GameRoundSettings } from '@/store/gameRecords';
import { isEndless, isReviewRound } from './roundTasks';

interface EndedRound {
  settings: GameRoundSettings | null;
  /** Answered or revealed questions. */
  numFinished: number;
  /** Unix seconds. */
  startTimestamp: number;
}

/** Counts a finished round for streaks, milestones, reviews and statistics. */
export function recordRound({ settings, numFinished, startTimestamp }: EndedRound): void {
  // Stands before the return below, so that a learn round closed without a finished question syncs
  // too. The sync isn't awaited.
  if (settings?.gameMode === GameMode.LEARN && PrivacyManager.getUseCloudData()) void CloudManager.sync();
  AppSettings.increaseRoundsEnded();
  if (!settings || numFinished === 0) return;
  if (isEndless(settings)) AppSettings.increaseLearnRoundsCompleted();

  // A start of 0 means that none is known. It gives null, as the subtraction would otherwise count
  // from 1970. From 1000 to 1090 gives 90.
  const seconds = startTimestamp ? nowInSeconds() - startTimestamp : null;
  const isReview = isReviewRound(settings);
  // A review round has no single category, so it passes without the title check.
  if (isReview || QVStaticCategory.getById(settings.categoryId)?.title_en) {
    AppAnalyticsManager.trackGameRoundPlayed({
      gameVariant: GAME_VARIANT.STANDARD,
      gameMode: GameModeTitles[settings.gameMode],
      gameRoundType: GameRoundTypeTitles[settings.gameRoundType],
      durationSec: seconds,
    });
    recordRoundCompletion(
      settings.gameMode === GameMode.LEARN ? ENGAGEMENT_MODE.LEARN : ENGAGEMENT_MODE.PLAY,
    );
  }
  if (isReview) recordReviews(numFinished, seconds ?? 0, startTimestamp || nowInSeconds());
}

function recordReviews(numFinished: number, seconds: number, startTimestamp: number): void {
  // The second day is that of the start, so playing past midnight doesn't move it.
  const next = LearnScheduleTask.getNextDueTimestamp();
  const user = User.recordReviewSessionCompletion(next === null ? null : dayOf(next), dayOf(startTimestamp));
  AppAnalyticsManager.trackRepetitionSessionCompleted(numFinished, seconds, user?.currentReviewStreak ?? 0);
}

/** Only play rounds have a score. */
export function saveScore(settings: GameRoundSettings | null, player: GamePlayer | null): void {
  // `addTotals` runs for answered questions, not for revealed ones: three answered and one
  // revealed give 3 results.
  if (settings?.gameMode !== GameMode.PLAY || !settings.categoryId || !player) return;
  Score.create(settings.categoryId, player.totalResults, player.totalDistance);
}
