/**
 * Days of the player's own calendar. A day is its local date as text, "2031-05-09"; a time is in unix seconds.
 * Days are counted on the calendar, never in steps of 24 hours, so that nothing shifts when clocks change.
 */
export function dayOf(time: number): string {
  const date = new Date(time * 1000);
  const two = (n: number) => String(n).padStart(2, '0');
  return `${String(date.getFullYear()).padStart(4, '0')}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** The first second of a day, or of the hour given. */
export function startOfDay(day: string, hour = 0): number {
  const [year, month, date] = day.split('-').map(Number);
  return Math.floor(new Date(year, month - 1, date, hour).getTime() / 1000);
}

/** The same time of day some days later. */
export function addDays(time: number, days: number): number {
  const date = new Date(time * 1000);
  date.setDate(date.getDate() + days);
  return Math.floor(date.getTime() / 1000);
}

/** The day that lies so many days after another; negative for before. */
export function shiftDay(day: string, days: number): string {
  return dayOf(addDays(startOfDay(day, 12), days));
}

/** Whole days from one day to another; negative when the second comes first. */
export function daysBetween(from: string, to: string): number {
  return Math.round((Date.parse(to) - Date.parse(from)) / 86_400_000);
}
