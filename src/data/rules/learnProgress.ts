import { CONFIGURATION } from './learningScore';

/** What a learning record says about how well a location is known. */
export interface LearningRecord {
  combinedRepetitions: number | null;
  combinedScore: number | null;
  lastResultStatus: string | null;
}

/** Whether the last learn answer was right. */
export function isRight(record: LearningRecord | null): boolean {
  return record?.lastResultStatus === 'right';
}

/**
 * Whether any learn answer was right. A single right one leaves the score two steps above that of wrong answers alone.
 */
export function wasEverRight(record: LearningRecord | null): boolean {
  if (!record?.combinedRepetitions) return false;
  const { COMBINED_SCORE_DEFAULT: start, COMBINED_SCORE_MIN: least } = CONFIGURATION;
  return (record.combinedScore ?? 0) > Math.max(start - record.combinedRepetitions, least);
}

/**
 * How much of a category is learnt, from 0 to 100. It is 100 when all places have the highest score. Null without
 * places.
 */
export function learnPercentage(records: readonly (LearningRecord | null)[]): number | null {
  if (records.length === 0) return null;
  let score = 0;
  for (const record of records) {
    if (record?.combinedRepetitions) score += record.combinedScore ?? 0;
  }
  return (score / records.length / CONFIGURATION.COMBINED_SCORE_MAX) * 100;
}
