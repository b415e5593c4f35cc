import dayjs from 'dayjs';
import { shiftDay } from '@/data/rules/calendar';

export type DayState = 'kept' | 'shield' | 'today' | 'missed';

export interface StreakDay {
  /** Local date, "YYYY-MM-DD". */
  date: string;
  weekday: string;
  state: DayState;
}

const DAYS = 7;

/**
 * The last seven days, the oldest first. All days of the present streak count as kept, even when they are missing in
 * the stored dates.
 */
export function getStreakWeek(
  keptDates: readonly string[],
  shieldSavedDates: readonly string[],
  today: string,
  streak?: { lastEngagedDate: string | null; length: number },
): StreakDay[] {
  const saved = new Set(shieldSavedDates);
  const kept = new Set(keptDates);
  if (streak?.lastEngagedDate) {
    let missing = streak.length;
    for (let back = 0; back < DAYS && missing > 0; back++) {
      const date = shiftDay(streak.lastEngagedDate, -back);
      if (saved.has(date)) continue;
      kept.add(date);
      missing--;
    }
  }
  const stateOf = (date: string): DayState => {
    if (kept.has(date)) return 'kept';
    if (saved.has(date)) return 'shield';
    return date === today ? 'today' : 'missed';
  };
  return Array.from({ length: DAYS }, (_, index) => {
    const date = shiftDay(today, index - DAYS + 1);
    return { date, weekday: dayjs(date).format('dd'), state: stateOf(date) };
  });
}
