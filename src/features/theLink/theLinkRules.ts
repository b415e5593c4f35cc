// How The Link counts: points, lives and streaks.

/** The fewest countries that can be linked, and the fewest clues. */
export const MIN_CLUES = 3;
export const MAX_LIVES = 3;
/** Every so many right answers in a row give a life, or points when lives are full. */
export const LIFE_STREAK = 7;
export const LIFE_FULL_BONUS = 250;
/** The shortest streak that is shown. */
export const STREAK_PILL_MIN = 3;
/** From this streak on, counted after the answer, points fly in gold. */
export const GOLD_STREAK_MIN = 4;
export const SPEED_BONUS_MAX = 50;
/** Up to this time an answer earns all of the speed bonus, from `SPEED_WINDOW_MS` on nothing. */
export const SPEED_GRACE_MS = 3000;
export const SPEED_WINDOW_MS = 15_000;

const BASE_POINTS = 100;
/** The longest first. */
const STREAK_TIERS = [
  { minStreak: 6, multiplier: 1.5 },
  { minStreak: 3, multiplier: 1.25 },
];

const inFives = (points: number) => Math.round(points / 5) * 5;

export const isLifeMilestone = (streak: number) => streak > 0 && streak % LIFE_STREAK === 0;

export const streakMultiplier = (streak: number) =>
  STREAK_TIERS.find(({ minStreak }) => streak >= minStreak)?.multiplier ?? 1;

/** The streak is the one before the answer. */
export const pointsForCorrect = (streak: number) => inFives(BASE_POINTS * streakMultiplier(streak));

export function speedBonus(elapsedMs: number): number {
  if (!Number.isFinite(elapsedMs)) return 0;
  const left = (SPEED_WINDOW_MS - elapsedMs) / (SPEED_WINDOW_MS - SPEED_GRACE_MS);
  return inFives(SPEED_BONUS_MAX * Math.min(1, Math.max(0, left)));
}
