import dayjs from 'dayjs';
import { getLocale } from '@/localisation/localizedString';
import { today } from '@/platform/clock';

/** A day by the rules of the interface language; without one, today. */
export function formatDay(date: string | null): string {
  const day = date ? dayjs(`${date}T12:00`).toDate() : today();
  return new Intl.DateTimeFormat(getLocale(), { dateStyle: 'long' }).format(day);
}
