import dayjs from 'dayjs';
import relativeTime from 'dayjs/plugin/relativeTime';
import { now } from '@/platform/clock';

dayjs.extend(relativeTime);

/** Whole years since a birthday. */
const getAge = (birthday: Date) => dayjs(now()).diff(birthday, 'year');

/** A time in seconds since 1970 as "5 minutes ago", in the language that is set for dates. */
const getRelativeTime = (seconds: number | null | undefined) =>
  seconds == null ? null : dayjs.unix(seconds).from(now());

export const dateUtils = { getAge, getRelativeTime };
