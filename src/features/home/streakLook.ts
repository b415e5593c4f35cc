/** From this hour on an open streak asks for attention. */
const EVENING_HOUR = 18;

export type StreakBadgeAppearance = 'kept' | 'open' | 'openEvening';

/** How the badge shows whether today's round is played; the hour is local, 0 to 23. */
export function getStreakBadgeAppearance(day: {
  streakActiveToday: boolean;
  hour: number;
}): StreakBadgeAppearance {
  if (day.streakActiveToday) return 'kept';
  return day.hour >= EVENING_HOUR ? 'openEvening' : 'open';
}
