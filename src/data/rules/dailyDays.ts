import type { DailyWeekEntry } from '@/store/dailyChallengeReducer';

const DAY = 86_400_000;

/** "2027-03-01" */
export const toUtcDate = (time: number) => new Date(time).toISOString().slice(0, 10);

/** A UTC date so many days before another one. */
export const utcDateStringDaysAgo = (date: string, days: number) => toUtcDate(Date.parse(date) - days * DAY);

export interface WeekRowSlot {
  date: string;
  isToday: boolean;
  status: 'played' | 'play' | 'missed';
  score: number | null;
}

/** The last seven days, today at the end. */
export function buildWeekRow(
  weekHistory: readonly DailyWeekEntry[] | null,
  todayScore: number | null,
  today: string,
): WeekRowSlot[] {
  const scores = new Map(weekHistory?.map(({ date, score }) => [date, score]));
  return [6, 5, 4, 3, 2, 1, 0].map((daysAgo) => {
    const date = utcDateStringDaysAgo(today, daysAgo);
    const isToday = daysAgo === 0;
    const score = (isToday ? todayScore : null) ?? scores.get(date) ?? null;
    const open = isToday ? 'play' : 'missed';
    return { date, isToday, status: score === null ? open : 'played', score };
  });
}
