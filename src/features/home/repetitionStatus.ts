import { useMemo } from 'react';
import { estimateTimeFormatted } from '@/core/reviewTime';
import { nowInSeconds } from '@/data/present';
import { LearnSchedule } from '@/data/userdata/LearnSchedule';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { User } from '@/data/userdata/User';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { useAppSelector } from '@/store/hooks';
import { appSelectors } from '@/store/selectors/appSelectors';

export type RepetitionStatus =
  { state: 'active'; dueCount: number; reviewTime: string } | { state: 'idle'; nextDays: number };

/**
 * How many places the player has to review, else in how many days the next ones are due. Null while reviews are off.
 * Every place counts, also those of muted categories, as long as one category has its reviews on.
 */
export function readStatus(): RepetitionStatus | null {
  const userId = User.getCurrentId();
  if (!userId || !LearnSchedule.isAnyCategoryActive()) return null;
  const dueCount = UserdataLocation.getAllForUser(userId).where({
    sm2_repetitionTimestamp: { lte: nowInSeconds() },
  }).length;
  if (dueCount > 0) return { state: 'active', dueCount, reviewTime: estimateTimeFormatted(dueCount) };
  const nextDays = LearnScheduleTask.getDaysToNextReview();
  return nextDays === null ? null : { state: 'idle', nextDays };
}

/** Counted again when something may have changed, not with each drawing: there may be thousands. */
export function useRepetitionStatus(): RepetitionStatus | null {
  const user = useAppSelector((state) => state.settings.CURRENT_USER_ID);
  const isOn = useAppSelector((state) => state.settings.REPETITION_MODE_ENABLED);
  const account = useAppSelector((state) => state.user.data);
  const progress = useAppSelector((state) => state.app.categoryProgressTick);
  const profile = useAppSelector((state) => state.app.userProfileTick);
  const engagement = useAppSelector(appSelectors.getEngagementTick);
  // biome-ignore lint/correctness/useExhaustiveDependencies: all that reviews may change with
  return useMemo(readStatus, [user, isOn, account, progress, profile, engagement]);
}
