import { daysBetween, shiftDay } from './calendar';
import { parseModesPlayed } from './milestones';

/** Counted days that earn a streak shield. */
export const SHIELD_EARN_DAYS = 7;

export interface EngagementStreakState {
  currentEngagementStreak: number;
  longestEngagementStreak: number;
  lastEngagedDate: string | null;
  streakShieldAvailable: boolean;
  /** Days counted towards the next shield. */
  shieldProgressDays: number;
  /** The last days that a shield covered, joined by commas. */
  shieldSavedDates: string;
}

/** A flight that moves local time on by so many hours, such as from Europe to Australia, may take a whole date. */
const LONG_FLIGHT = 8;

/**
 * The last day with an answer, as it counts today. Later days than today come from a wrong clock, or from before a
 * flight back in time, and don't count while there are others. `hours` is by how much local time has moved on since the
 * last answer: a day that was skipped by a flight isn't missed.
 */
export function findLastDay(days: readonly string[], today: string, hours: number): string | null {
  const last = days.findLast((day) => day <= today) ?? days.at(0) ?? null;
  return last && hours >= LONG_FLIGHT && daysBetween(last, today) > 1 ? shiftDay(last, 1) : last;
}

/** How many days the lists of kept and saved days go back. */
const REMEMBERED_DAYS = 14;

/** The last ones of these days, as a profile stores them. */
export const listLastDays = (days: readonly string[]) => days.slice(-REMEMBERED_DAYS).join(',');

/** Whether the player has already answered today. */
export const isDayKept = ({ lastEngagedDate: last }: EngagementStreakState, today: string) =>
  last !== null && last >= today;

/** The streak of days with an answer. A shield bridges exactly one missed day; a day before the last changes nothing. */
export function updateEngagementStreak(state: EngagementStreakState, today: string): EngagementStreakState {
  const last = state.lastEngagedDate;
  if (isDayKept(state, today)) return state;

  const days = last ? daysBetween(last, today) : null;
  const isSaved = days === 2 && state.streakShieldAvailable;
  const currentEngagementStreak = days === 1 || isSaved ? state.currentEngagementStreak + 1 : 1;
  return {
    ...state,
    currentEngagementStreak,
    longestEngagementStreak: Math.max(state.longestEngagementStreak, currentEngagementStreak),
    lastEngagedDate: today,
    ...countTowardsShield(state),
    ...(isSaved && {
      streakShieldAvailable: false,
      shieldProgressDays: 0,
      shieldSavedDates: listLastDays([...parseModesPlayed(state.shieldSavedDates), shiftDay(today, -1)]),
    }),
  };
}

/** The streak that an answer today would continue, or has continued; 0 once it is lost. */
export function runningStreak(state: EngagementStreakState, today: string): number {
  if (isDayKept(state, today)) return state.currentEngagementStreak;
  return updateEngagementStreak(state, today).currentEngagementStreak - 1;
}

/**
 * The streak as it counts today. The stored one goes up to `lastEngagedDate`. The days listed behind that one are open,
 * as their dates may be wrong. But they stand in the order in which they were played, so each is before the next one.
 */
export function countStreak(
  stored: EngagementStreakState,
  listed: readonly string[],
  today: string,
  hours = 0,
): EngagementStreakState {
  const last = stored.lastEngagedDate;
  const end = listed.lastIndexOf(last ?? '') + 1;
  const open = listed.slice(end);
  let latest = open.at(-1) === today ? today : shiftDay(today, -1);
  for (let at = open.length - 1; at >= 0; at--) {
    if (open[at] > latest) open[at] = latest;
    latest = shiftDay(open[at], -1);
  }
  const lastEngagedDate = findLastDay(listed.slice(0, end).concat(last ?? []), today, hours);
  return open.reduce(updateEngagementStreak, { ...stored, lastEngagedDate });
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
  const daysAhead = last ? daysBetween(today, last) : -1;
  const isSameDay = daysAhead === 0 || daysAhead === 1;
  let currentReviewStreak = 1;
  if (isSameDay) currentReviewStreak = state.currentReviewStreak;
  else if (last && (!expected || today <= expected)) currentReviewStreak = state.currentReviewStreak + 1;
  return {
    lastReviewCompletedDate: isSameDay ? last : today,
    currentReviewStreak,
    longestReviewStreak: Math.max(state.longestReviewStreak, currentReviewStreak),
    nextExpectedReviewDate,
  };
}
