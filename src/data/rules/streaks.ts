import { daysBetween } from './calendar';

/** Counted days that earn a streak shield. */
export const SHIELD_EARN_DAYS = 7;

export interface EngagementStreakState {
  currentEngagementStreak: number;
  longestEngagementStreak: number;
  lastEngagedDate: string | null;
  streakShieldAvailable: boolean;
  /** Days counted towards the next shield. */
  shieldProgressDays: number;
}

/** The streak of days with a finished round. A shield bridges exactly one missed day. */
export function updateEngagementStreak(
  state: EngagementStreakState,
  today: string,
): EngagementStreakState & { shieldConsumed: boolean } {
  const last = state.lastEngagedDate;
  if (last === today) return { ...state, shieldConsumed: false };

  const days = last ? daysBetween(last, today) : null;
  const shieldConsumed = days === 2 && state.streakShieldAvailable;
  const currentEngagementStreak = days === 1 || shieldConsumed ? state.currentEngagementStreak + 1 : 1;
  return {
    currentEngagementStreak,
    longestEngagementStreak: Math.max(state.longestEngagementStreak, currentEngagementStreak),
    lastEngagedDate: today,
    ...(shieldConsumed ? { streakShieldAvailable: false, shieldProgressDays: 0 } : countTowardsShield(state)),
    shieldConsumed,
  };
}

/** The streak that a round today would continue, or has continued; 0 once it is lost. */
export function runningStreak(state: EngagementStreakState, today: string): number {
  if (state.lastEngagedDate === today) return state.currentEngagementStreak;
  return updateEngagementStreak(state, today).currentEngagementStreak - 1;
}

function countTowardsShield({ streakShieldAvailable, shieldProgressDays }: EngagementStreakState) {
  if (streakShieldAvailable) return { streakShieldAvailable, shieldProgressDays };
  const days = shieldProgressDays + 1;
  const earned = days >= SHIELD_EARN_DAYS;
  return { streakShieldAvailable: earned, shieldProgressDays: earned ? 0 : days };
}

export interface ReviewStreakState {
  lastReviewCompletedDate: string | null;
  currentReviewStreak: number;
  longestReviewStreak: number;
  /** Day of the next due review, as known when the last review round ended. */
  nextExpectedReviewDate: string | null;
}

/** The streak of review rounds finished no later than on the day when they were due. */
export function updateStreak(
  state: ReviewStreakState,
  today: string,
  nextExpectedReviewDate: string | null,
): ReviewStreakState {
  const { lastReviewCompletedDate: last, nextExpectedReviewDate: expected } = state;
  let currentReviewStreak = 1;
  if (last === today) currentReviewStreak = state.currentReviewStreak;
  else if (last && (!expected || today <= expected)) currentReviewStreak = state.currentReviewStreak + 1;
  return {
    lastReviewCompletedDate: today,
    currentReviewStreak,
    longestReviewStreak: Math.max(state.longestReviewStreak, currentReviewStreak),
    nextExpectedReviewDate,
  };
}
