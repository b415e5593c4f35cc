// How Match Point counts: points, lives, and how many countries a round asks for.

export type MatchPointRoundType = 'single' | 'compound' | 'exclusion' | 'timed';

/** The most countries that a round asks for, so also the fewest that must fit it. */
export const TARGET_COUNT = 5;
export const MAX_LIVES = 5;
/** Every so many right taps in a row give a life, or points when lives are full. */
export const LIFE_STREAK = 15;
export const LIFE_FULL_BONUS = 250;
/** The shortest streak that is shown, and the first that counts more. */
export const STREAK_PILL_MIN = 5;

const BASE_POINTS = 100;
const FIRST_TARGETS = 3;
const CLEAN_ROUND_BONUS = 250;
const BONUS_PER_SECOND = 25;
/** The longest first. */
const STREAK_TIERS = [
  { minStreak: 10, multiplier: 1.5 },
  { minStreak: STREAK_PILL_MIN, multiplier: 1.25 },
];
const TYPE_MULTIPLIERS: Readonly<Record<MatchPointRoundType, number>> = {
  single: 1,
  timed: 1.25,
  compound: 1.5,
  exclusion: 1.75,
};

export const isLifeMilestone = (streak: number) => streak > 0 && streak % LIFE_STREAK === 0;

export const streakMultiplier = (streak: number) =>
  STREAK_TIERS.find(({ minStreak }) => streak >= minStreak)?.multiplier ?? 1;

export const typeMultiplier = (type: MatchPointRoundType) => TYPE_MULTIPLIERS[type];

/** In steps of five. The streak is the one before the tap. */
export const pointsForCorrect = (streak: number, type: MatchPointRoundType = 'single') =>
  Math.round((BASE_POINTS * typeMultiplier(type) * streakMultiplier(streak)) / 5) * 5;

export const roundClearBonus = (clean: boolean) => (clean ? CLEAN_ROUND_BONUS : 0);

/** One more every second round. */
export const targetForRound = (roundIndex: number) =>
  Math.min(TARGET_COUNT, FIRST_TARGETS + Math.floor(Math.max(0, roundIndex - 1) / 2));

export const timeBonus = (seconds: number) => Math.max(0, Math.round(seconds)) * BONUS_PER_SECOND;
