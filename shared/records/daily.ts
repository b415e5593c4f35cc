import * as v from 'valibot';
import { type CollectionPath, type DocumentPath, shortText } from './common';

/** A UTC day, "2027-03-01". */
export const dateSchema = v.pipe(v.string(), v.regex(/^\d{4}-\d\d-\d\d$/));

const languageMap = v.record(v.string(), v.string());
const count = v.pipe(v.number(), v.integer(), v.minValue(0));

export const dailyTargetSchema = v.object({
  locationId: v.string(),
  coordinates: v.object({ lat: v.number(), lon: v.number() }),
  localizedPrompt: languageMap,
  localizedWikipedia: v.optional(languageMap),
  /** "question" when the prompt asks for the place without naming it. */
  promptType: v.optional(v.string()),
  targetName: v.optional(v.string()),
  customType: v.optional(v.string()),
});
export type DailyTargetRecord = v.InferOutput<typeof dailyTargetSchema>;

export const leaderboardEntrySchema = v.object({
  uid: v.string(),
  displayName: v.string(),
  score: v.number(),
});
export type DailyLeaderboardEntry = v.InferOutput<typeof leaderboardEntrySchema>;

/** The day's questions and its board, the same for everybody. The document's id is the date. */
export const dailyManifestSchema = v.object({
  targets: v.array(dailyTargetSchema),
  leaderboard: v.optional(v.object({ entries: v.array(leaderboardEntrySchema) })),
});
export type DailyManifestRecord = v.InferOutput<typeof dailyManifestSchema>;

/** One answer, in the order of the questions. */
export const dailyTapSchema = v.object({
  idx: count,
  lat: v.pipe(v.number(), v.minValue(-90), v.maxValue(90)),
  lon: v.pipe(v.number(), v.minValue(-180), v.maxValue(180)),
  msSinceQuestionStart: v.pipe(v.number(), v.minValue(0)),
  msToCommit: v.pipe(v.number(), v.minValue(0)),
  kind: v.picklist(['committed', 'no-tap-timeout']),
});
export type DailyTap = v.InferOutput<typeof dailyTapSchema>;

export const dailyQuestionScoreSchema = v.object({
  distanceKm: v.nullable(v.number()),
  accuracyScore: v.number(),
  speedBonus: v.number(),
  score: v.number(),
});
export type DailyQuestionScore = v.InferOutput<typeof dailyQuestionScoreSchema>;

/** What came of a player's day. The document's id is the date. */
export const dailyHistorySchema = v.object({
  score: v.number(),
  rank: v.nullable(v.number()),
  msTotal: v.number(),
  perQuestion: v.array(dailyQuestionScoreSchema),
});
export type DailyHistoryRecord = v.InferOutput<typeof dailyHistorySchema>;

export const dailySubmissionSchema = v.object({
  date: dateSchema,
  taps: v.pipe(v.array(dailyTapSchema), v.maxLength(20)),
  clientMeta: v.object({ buildFlavor: shortText, version: shortText }),
});

export const dailySubmitResultSchema = v.object({
  authoritativeScore: v.number(),
  rank: v.number(),
  personalBest: v.number(),
  perQuestion: v.array(dailyQuestionScoreSchema),
  leaderboardTop10: v.array(leaderboardEntrySchema),
  aroundMe: v.array(leaderboardEntrySchema),
  aroundMeRank: v.number(),
});
export type DailySubmitResult = v.InferOutput<typeof dailySubmitResultSchema>;

export const dailyManifestPath = (date: string): DocumentPath<DailyManifestRecord> =>
  `DailyChallengeData/${date}`;
export const dailyHistoryCollection = (uid: string): CollectionPath<DailyHistoryRecord> =>
  `Users/${uid}/DailyChallengeHistory`;
export const dailyHistoryPath = (uid: string, date: string): DocumentPath<DailyHistoryRecord> =>
  `${dailyHistoryCollection(uid)}/${date}`;
