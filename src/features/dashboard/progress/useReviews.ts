import { useIsFocused } from '@react-navigation/core';
import { useState } from 'react';
import { LearnSchedule } from '@/data/userdata/LearnSchedule';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/store';

/** What the player has to review: so many places now, or some after so many days. */
export type Reviews = { dueCount: number } | { nextDays: number };

/** Null while reviews are off or nothing is scheduled. */
export function readReviews(): Reviews | null {
  if (!LearnSchedule.isAnyCategoryActive()) return null;
  const dueCount = LearnScheduleTask.getDueTasksCount();
  if (dueCount > 0) return { dueCount };
  const nextDays = LearnScheduleTask.getDaysToNextReview();
  return nextDays === null ? null : { nextDays };
}

/** All that reviews may change with. */
const getStamp = ({ app, settings }: RootState) =>
  [
    settings.CURRENT_USER_ID,
    settings.REPETITION_MODE_ENABLED,
    settings.ROUNDS_PLAYED,
    settings.CLOUD_DATA_LAST_UPDATE_NEW,
    app.engagementTick,
    app.categoryProgressTick,
  ].join();

/** There may be thousands, so they are counted when they may have changed, and not while a round lies in front. */
export function useReviews(): Reviews | null {
  const isInFront = useIsFocused();
  const stamp = useAppSelector(getStamp);
  const [known, setKnown] = useState(() => ({ stamp, reviews: readReviews() }));
  if (isInFront && known.stamp !== stamp) setKnown({ stamp, reviews: readReviews() });
  return known.reviews;
}
