import { useIsFocused } from '@react-navigation/core';
import { useState } from 'react';
import { shallowEqual } from 'react-redux';
import { estimateTimeFormatted } from '@/core/reviewTime';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/store';

export type RepetitionStatus =
  { state: 'active'; dueCount: number; reviewTime: string } | { state: 'idle'; nextDays: number };

/**
 * How many reviews are due, else in how many days the next ones are. Null while reviews are off or
 * nothing is scheduled.
 */
export function readStatus(): RepetitionStatus | null {
  const dueCount = LearnScheduleTask.getDueTasksCount();
  if (dueCount > 0) return { state: 'active', dueCount, reviewTime: estimateTimeFormatted(dueCount) };
  const nextDays = LearnScheduleTask.getDaysToNextReview();
  return nextDays === null ? null : { state: 'idle', nextDays };
}

/** Everything in the store that can change which reviews are due. */
const getStamp = ({ app, settings, user }: RootState) => [
  settings.CURRENT_USER_ID,
  settings.REPETITION_MODE_ENABLED,
  settings.ROUNDS_PLAYED,
  settings.CLOUD_DATA_LAST_UPDATE_NEW,
  user.data,
  app.categoryProgressTick,
  app.engagementTick,
  app.userProfileTick,
];

/**
 * Counts the reviews, of which there may be thousands, only when they may have changed, and not while a round covers
 * the screen.
 */
export function useRepetitionStatus(): RepetitionStatus | null {
  const isInFront = useIsFocused();
  const stamp = useAppSelector(getStamp, shallowEqual);
  const [known, setKnown] = useState(() => ({ stamp, status: readStatus() }));
  if (isInFront && known.stamp !== stamp) setKnown({ stamp, status: readStatus() });
  return known.status;
}
