/*
 * Reads the daily challenge's slice field by field and hands out the stored values themselves, not
 * copies, so callers must not change them. The exception is the current target, which is looked up
 * from two fields, the manifest and the question index.
 */
import type { RootState } from '../store';

/** What screens read of the daily challenge. */
export const dailyChallengeSelectors = {
  selectManifest: ({ dailyChallenge }: RootState) => dailyChallenge.manifest,
  selectChallengeDate: ({ dailyChallenge }: RootState) => dailyChallenge.date,
  selectManifestStatus: ({ dailyChallenge }: RootState) => dailyChallenge.manifestStatus,
  selectSessionStatus: ({ dailyChallenge }: RootState) => dailyChallenge.sessionStatus,
  // Counts from 0, because it serves as the index into the manifest's targets. With five targets,
  // 4 is the last question, and 5 finds nothing, so selectCurrentTarget gives null. The index
  // alone therefore doesn't prove that there is a question to show.
  selectCurrentQuestionIdx: ({ dailyChallenge }: RootState) => dailyChallenge.currentQuestionIdx,
  selectTaps: ({ dailyChallenge }: RootState) => dailyChallenge.taps,
  selectLocalScores: ({ dailyChallenge }: RootState) => dailyChallenge.localScores,
  selectProvisionalTap: ({ dailyChallenge }: RootState) => dailyChallenge.provisionalTap,
  selectServerResult: ({ dailyChallenge }: RootState) => dailyChallenge.serverResult,
  selectSubmissionError: ({ dailyChallenge }: RootState) => dailyChallenge.submissionError,
  selectTodayHistory: ({ dailyChallenge }: RootState) => dailyChallenge.todayHistory,
  selectWeekHistory: ({ dailyChallenge }: RootState) => dailyChallenge.weekHistory,
  selectQuestionStartedAt: ({ dailyChallenge }: RootState) => dailyChallenge.questionStartedAt,
  selectCountdownStartedAt: ({ dailyChallenge }: RootState) => dailyChallenge.countdownStartedAt,
  selectPausedElapsedMs: ({ dailyChallenge }: RootState) => dailyChallenge.pausedElapsedMs,
  selectPendingNotificationOpen: ({ dailyChallenge }: RootState) => dailyChallenge.pendingNotificationOpen,

  /** Null before the questions have loaded, and after the last one. */
  selectCurrentTarget: ({ dailyChallenge: { manifest, currentQuestionIdx } }: RootState) =>
    manifest?.targets[currentQuestionIdx] ?? null,
};
