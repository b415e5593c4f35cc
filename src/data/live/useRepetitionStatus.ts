import { useIsFocused } from '@react-navigation/core';
import { useState } from 'react';
import { shallowEqual } from 'react-redux';
import { estimateTimeFormatted } from '@/core/reviewTime';
import { nowInSeconds } from '@/data/present';
import { LearnSchedule } from '@/data/userdata/LearnSchedule';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { User } from '@/data/userdata/User';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/store';

export type RepetitionStatus =
  { state: 'active'; dueCount: number; reviewTime: string } | { state: 'idle'; nextDays: number };

/** Every place that the player has to review, also those of muted categories. */
const countDuePlaces = () =>
  UserdataLocation.getAllForUser(User.getCurrentId()).where({
    sm2_repetitionTimestamp: { lte: nowInSeconds() },
  }).length;

/**
 * How many reviews are due, else in how many days the next ones are. Null while no category has its reviews on, or
 * nothing is scheduled. A screen that offers a round counts only what the round would ask.
 */
export function readStatus(countDue = countDuePlaces): RepetitionStatus | null {
  if (!LearnSchedule.isAnyCategoryActive()) return null;
  const dueCount = countDue();
  if (dueCount > 0) return { state: 'active', dueCount, reviewTime: estimateTimeFormatted(dueCount) };
  const nextDays = LearnScheduleTask.getDaysToNextReview();
  return nextDays === null ? null : { state: 'idle', nextDays };
}

/** All that reviews may change with. */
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

/** There may be thousands, so they are counted when they may have changed, and not while a round lies in front. */
export function useRepetitionStatus(countDue?: () => number): RepetitionStatus | null {
  const isInFront = useIsFocused();
  const stamp = useAppSelector(getStamp, shallowEqual);
  const [known, setKnown] = useState(() => ({ stamp, status: readStatus(countDue) }));
  if (isInFront && known.stamp !== stamp) setKnown({ stamp, status: readStatus(countDue) });
  return known.status;
}
