/** Settings of the learning model. */
export const CONFIGURATION = {
  SM_Q_DEFAULT: 3,
  SM_Q_MIN: 0,
  SM_Q_MAX: 5,
  SM_EF_DEFAULT: 2.5,
  SM_EF_MIN: 1.3,
  SM_EF_MAX: 3,
  /** Days. */
  SM_INTERVAL_MAX: 3650,
  COMBINED_SCORE_MIN: 1,
  COMBINED_SCORE_DEFAULT: 11,
  COMBINED_SCORE_MAX: 24,
  /** Not answered yet. */
  COMBINED_SCORE_INIT: -1,
} as const;

const clamp = (value: number, min: number, max: number) => Math.min(Math.max(value, min), max);

/** The learning score after an answer: one up when right, else one down. The first answer starts in the middle. */
export function nextCombinedScore(score: number | null, right: boolean): number {
  const unset = !score || score === CONFIGURATION.COMBINED_SCORE_INIT;
  const base = unset ? CONFIGURATION.COMBINED_SCORE_DEFAULT : score;
  return clamp(base + (right ? 1 : -1), CONFIGURATION.COMBINED_SCORE_MIN, CONFIGURATION.COMBINED_SCORE_MAX);
}

export interface ReviewState {
  repetitions: number;
  /** How well the location is known, carried from answer to answer. */
  quality: number;
  /** By how much the interval grows with each success. */
  easeFactor: number;
  /** Days until the next review. */
  interval: number;
}

/**
 * Decides after an answer when the place is asked again. This is SM-2, a method of spaced repetition. Its measure of
 * how well a place is known changes by one step with each answer.
 */
export function nextReviewState(state: ReviewState, right: boolean): ReviewState {
  const stored = (value: number, fallback: number) => (Number.isFinite(value) ? value : fallback);
  const quality = clamp(
    stored(state.quality, CONFIGURATION.SM_Q_DEFAULT) + (right ? 1 : -1),
    CONFIGURATION.SM_Q_MIN,
    CONFIGURATION.SM_Q_MAX,
  );
  const known = quality >= 3;
  const repetitions = (known ? stored(state.repetitions, 0) : 0) + 1;

  let easeFactor = stored(state.easeFactor, CONFIGURATION.SM_EF_DEFAULT);
  if (known && easeFactor >= CONFIGURATION.SM_EF_MIN) {
    const missing = CONFIGURATION.SM_Q_MAX - quality;
    easeFactor += 0.1 - missing * (0.08 + missing * 0.02);
  }
  easeFactor = clamp(easeFactor, CONFIGURATION.SM_EF_MIN, CONFIGURATION.SM_EF_MAX);

  let interval = Math.ceil(stored(state.interval, 0) * easeFactor);
  if (repetitions === 1) interval = 1;
  if (repetitions === 2) interval = 6;
  return { repetitions, quality, easeFactor, interval: clamp(interval, 1, CONFIGURATION.SM_INTERVAL_MAX) };
}
