import dayjs from 'dayjs';
import { getLocale } from '@/localisation/localizedString';
import { today } from '@/platform/clock';

/** Writes a date by the rules of the interface language; by default today. */
export function formatDay(date: string | null): string {
  const day = date ? dayjs(`${date}T12:00`).toDate() : today();
  return new Intl.DateTimeFormat(getLocale(), { dateStyle: 'long' }).format(day);
}
