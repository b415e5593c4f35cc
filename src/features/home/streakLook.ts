/** From this hour on the badge reminds players who haven't played today. */
const EVENING_HOUR = 18;

export type StreakBadgeAppearance = 'kept' | 'open' | 'openEvening';

/** The look of the badge. `hour` is the local hour, 0 to 23. */
export function getStreakBadgeAppearance(day: {
  streakActiveToday: boolean;
  hour: number;
}): StreakBadgeAppearance {
  if (day.streakActiveToday) return 'kept';
  return day.hour >= EVENING_HOUR ? 'openEvening' : 'open';
}
