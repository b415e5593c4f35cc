import dayjs from 'dayjs';
import { getDateLocale } from '@/localisation/localizedString';
import { today } from '@/platform/clock';

/** Writes a date by the rules of the player's language and region; by default today. */
export function formatDay(date: string | null): string {
  const day = date ? dayjs(`${date}T12:00`).toDate() : today();
  return new Intl.DateTimeFormat(getDateLocale(), { dateStyle: 'long' }).format(day);
}
