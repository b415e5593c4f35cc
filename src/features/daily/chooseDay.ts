import { toUtcDate } from '@/data/rules/dailyDays';
import type { DailyChallengeState, DailySessionStatus } from '@/store/dailyChallengeReducer';

/** In these states the server has the day's result. */
export const KNOWN: readonly DailySessionStatus[] = ['done', 'submitted-prior'];

export interface View {
  time: number;
  /** For so long after midnight the server still accepts answers of the day before, ms. */
  graceWindow: number;
  /** The player is looking at the daily challenge. */
  isOnScreen: boolean;
  /** The player has just come back from another app. */
  isReturning: boolean;
}

/** Chooses between the day that was shown last and today. */
export function chooseDay(
  { date, sessionStatus }: Pick<DailyChallengeState, 'date' | 'sessionStatus'>,
  { time, graceWindow, isOnScreen, isReturning }: View,
): string {
  const today = toUtcDate(time);
  if (date === null || sessionStatus === 'idle') return today;
  const isOpen = date === today || date === toUtcDate(time - graceWindow);
  const stays = KNOWN.includes(sessionStatus) ? isOnScreen && (isOpen || !isReturning) : isOpen;
  return stays ? date : today;
}
