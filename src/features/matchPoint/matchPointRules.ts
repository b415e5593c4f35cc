// The rules of Match Point: points, lives, and the number of countries in a round.

export type MatchPointRoundType = 'single' | 'compound' | 'exclusion' | 'timed';

/** The most countries that a round asks for. So at least so many have to match. */
export const TARGET_COUNT = 5;
export const MAX_LIVES = 5;
/** After so many right taps in a row the player gets a life, or points if there is no life to win. */
export const LIFE_STREAK = 15;
export const LIFE_FULL_BONUS = 250;
/** The shortest streak that is shown, and that gives more points. */
export const STREAK_PILL_MIN = 5;

const BASE_POINTS = 100;
const FIRST_TARGETS = 3;
const CLEAN_ROUND_BONUS = 250;
const BONUS_PER_SECOND = 25;
/** Ordered from the longest streak to the shortest. */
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

/** Rounded to multiples of five. `streak` doesn't include the present tap. */
export const pointsForCorrect = (streak: number, type: MatchPointRoundType = 'single') =>
  Math.round((BASE_POINTS * typeMultiplier(type) * streakMultiplier(streak)) / 5) * 5;

export const roundClearBonus = (clean: boolean) => (clean ? CLEAN_ROUND_BONUS : 0);

/** Grows by one every second round. */
export const targetForRound = (roundIndex: number) =>
  Math.min(TARGET_COUNT, FIRST_TARGETS + Math.floor(Math.max(0, roundIndex - 1) / 2));

export const timeBonus = (seconds: number) => Math.max(0, Math.round(seconds)) * BONUS_PER_SECOND;
