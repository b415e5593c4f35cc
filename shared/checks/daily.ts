import * as v from 'valibot';
import { amount, count, latitude, longitude, shortText, within } from './common';

/** A UTC day, "2027-03-01". */
export const dateSchema = v.pipe(v.string(), v.regex(/^\d{4}-\d\d-\d\d$/));

/** Has no upper bound of a few seconds, because the clock of a device may jump during a question. */
const milliseconds = within(0, Number.MAX_SAFE_INTEGER);

const languageMap = v.record(v.string(), v.string());

export const dailyTargetSchema = v.object({
  locationId: v.string(),
  coordinates: v.object({ lat: latitude, lon: longitude }),
  localizedPrompt: languageMap,
  localizedWikipedia: v.optional(languageMap),
  /** "question" when the prompt asks for the place without naming it, as in "Where was Mozart born?" */
  promptType: v.optional(v.string()),
  targetName: v.optional(v.string()),
  /** The name in the languages of the prompt. */
  localizedTargetName: v.optional(languageMap),
  customType: v.optional(v.string()),
});

export const leaderboardEntrySchema = v.object({
  uid: v.string(),
  displayName: v.string(),
  score: amount,
});

/** The day's questions and leaderboard, the same for everybody. The document's id is the date. */
export const dailyManifestSchema = v.object({
  targets: v.array(dailyTargetSchema),
  leaderboard: v.optional(v.object({ entries: v.array(leaderboardEntrySchema) })),
});

/** One answer, in the order of the questions. */
export const dailyTapSchema = v.object({
  idx: count,
  lat: latitude,
  lon: longitude,
  msSinceQuestionStart: milliseconds,
  msToCommit: milliseconds,
  kind: v.picklist(['committed', 'no-tap-timeout']),
});

export const dailyQuestionScoreSchema = v.object({
  distanceKm: v.nullable(amount),
  accuracyScore: amount,
  speedBonus: amount,
  score: amount,
});

/** A player's result of one day. The document's id is the date. */
export const dailyHistorySchema = v.object({
  score: amount,
  rank: v.nullable(amount),
  msTotal: amount,
  perQuestion: v.array(dailyQuestionScoreSchema),
});

export const dailySubmissionSchema = v.object({
  date: dateSchema,
  taps: v.pipe(v.array(dailyTapSchema), v.maxLength(20)),
  clientMeta: v.object({ buildFlavor: shortText, version: shortText }),
});

export const dailySubmitResultSchema = v.object({
  authoritativeScore: amount,
  msTotal: amount,
  rank: amount,
  personalBest: amount,
  perQuestion: v.array(dailyQuestionScoreSchema),
  leaderboardTop10: v.array(leaderboardEntrySchema),
  aroundMe: v.array(leaderboardEntrySchema),
  aroundMeRank: amount,
});
