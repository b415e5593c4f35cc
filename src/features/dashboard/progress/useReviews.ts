import { useMemo } from 'react';
import { currentDay } from '@/data/present';
import { dayOf, daysBetween } from '@/data/rules/calendar';
import { LearnSchedule } from '@/data/userdata/LearnSchedule';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { useAppSelector } from '@/store/hooks';

/** What the player has to review: so many places now, or some after so many days. */
export type Reviews = { dueCount: number } | { nextDays: number };

/** Null while reviews are off or nothing is scheduled. */
export function readReviews(): Reviews | null {
  if (!LearnSchedule.isAnyCategoryActive()) return null;
  const dueCount = LearnScheduleTask.getDueTasksCount();
  if (dueCount > 0) return { dueCount };
  const next = LearnScheduleTask.getNextDueTimestamp();
  return next === null ? null : { nextDays: Math.max(1, daysBetween(currentDay(), dayOf(next))) };
}

/** Counted again when they may have changed, not with each drawing: there may be thousands. */
export function useReviews(): Reviews | null {
  const userId = useAppSelector((state) => state.settings.CURRENT_USER_ID);
  const isOn = useAppSelector((state) => state.settings.REPETITION_MODE_ENABLED);
  const rounds = useAppSelector((state) => state.settings.ROUNDS_PLAYED);
  const backup = useAppSelector((state) => state.settings.CLOUD_DATA_LAST_UPDATE_NEW);
  const engagement = useAppSelector((state) => state.app.engagementTick);
  const progress = useAppSelector((state) => state.app.categoryProgressTick);
  // biome-ignore lint/correctness/useExhaustiveDependencies: all that reviews may change with
  return useMemo(readReviews, [userId, isOn, rounds, backup, engagement, progress]);
}
