// The rules of The Link: points, lives and streaks.

/** At least so many countries are shown. */
export const MIN_CLUES = 3;
export const MAX_LIVES = 3;
/** After so many right answers in a row the player gets a life, or points if there is no life to win. */
export const LIFE_STREAK = 7;
export const LIFE_FULL_BONUS = 250;
/** The shortest streak that is shown. */
export const STREAK_PILL_MIN = 3;
/** From this streak on points are golden. The present answer counts. */
export const GOLD_STREAK_MIN = 4;
export const SPEED_BONUS_MAX = 50;
/** Up to this time an answer gives the full speed bonus. After `SPEED_WINDOW_MS` there is none. */
export const SPEED_GRACE_MS = 3000;
export const SPEED_WINDOW_MS = 15_000;

const BASE_POINTS = 100;
/** Ordered from the longest streak to the shortest. */
const STREAK_TIERS = [
  { minStreak: 6, multiplier: 1.5 },
  { minStreak: 3, multiplier: 1.25 },
];

const inFives = (points: number) => Math.round(points / 5) * 5;

export const isLifeMilestone = (streak: number) => streak > 0 && streak % LIFE_STREAK === 0;

export const streakMultiplier = (streak: number) =>
  STREAK_TIERS.find(({ minStreak }) => streak >= minStreak)?.multiplier ?? 1;

/** `streak` doesn't include the present answer. */
export const pointsForCorrect = (streak: number) => inFives(BASE_POINTS * streakMultiplier(streak));

export function speedBonus(elapsedMs: number): number {
  if (!Number.isFinite(elapsedMs)) return 0;
  const left = (SPEED_WINDOW_MS - elapsedMs) / (SPEED_WINDOW_MS - SPEED_GRACE_MS);
  return inFives(SPEED_BONUS_MAX * Math.min(1, Math.max(0, left)));
}
