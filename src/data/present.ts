import { deviceTime, getServerTime, now, today } from '@/platform/clock';
import { dayOf } from './rules/calendar';

/** The present time in unix seconds, as the records keep it. */
export const nowInSeconds = () => Math.floor(now() / 1000);

/** The player's local date, "YYYY-MM-DD". */
export const currentDay = () => dayOf(nowInSeconds());

/** Whether the device's clock and the server's have both reached a day. What a day ends can't be undone before. */
export const isCertain = (day: string) => dayOf(Math.min(getServerTime(), deviceTime()) / 1000) >= day;

/** By how many hours local time is ahead of UTC. */
export const currentZone = () => -today().getTimezoneOffset() / 60;

const DAY = 86_400;

/** Whether a stored time, in unix seconds, can only come from a clock that was ahead. */
export const isFromFuture = (time: number | null) => (time ?? 0) > nowInSeconds() + DAY;
