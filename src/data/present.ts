import { now } from '@/platform/clock';
import { dayOf } from './rules/calendar';

/** The present time in unix seconds, as the records keep it. */
export const nowInSeconds = () => Math.floor(now() / 1000);

/** The player's local date, "YYYY-MM-DD". */
export const currentDay = () => dayOf(nowInSeconds());
