import type { InferOutput } from 'valibot';
import type * as checks from '../checks/daily';
import type { CollectionPath, DocumentPath } from './common';

/** The records of the daily challenge. Their fields are defined in `checks/daily.ts`. */

export type DailyTargetRecord = InferOutput<typeof checks.dailyTargetSchema>;
export type DailyLeaderboardEntry = InferOutput<typeof checks.leaderboardEntrySchema>;
export type DailyManifestRecord = InferOutput<typeof checks.dailyManifestSchema>;
export type DailyTap = InferOutput<typeof checks.dailyTapSchema>;
export type DailyQuestionScore = InferOutput<typeof checks.dailyQuestionScoreSchema>;
export type DailyHistoryRecord = InferOutput<typeof checks.dailyHistorySchema>;
export type DailySubmitResult = InferOutput<typeof checks.dailySubmitResultSchema>;

export const dailyManifests: CollectionPath<DailyManifestRecord> = 'DailyChallengeData';
export const dailyManifestPath = (date: string): DocumentPath<DailyManifestRecord> =>
  `${dailyManifests}/${date}`;
export const dailyHistoryCollection = (uid: string): CollectionPath<DailyHistoryRecord> =>
  `Users/${uid}/DailyChallengeHistory`;
export const dailyHistoryPath = (uid: string, date: string): DocumentPath<DailyHistoryRecord> =>
  `${dailyHistoryCollection(uid)}/${date}`;
