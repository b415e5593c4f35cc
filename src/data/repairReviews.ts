import { changeProgress, findInProgress, progressRecords } from './databases';
import { nowInSeconds } from './present';
import { addDays } from './rules/calendar';
import { QVStaticCategory } from './static/QVStaticCategory';
import { notifyCategoryProgress } from './ticks';
import { LearnSchedule } from './userdata/LearnSchedule';
import { LearnScheduleTask } from './userdata/LearnScheduleTask';
import { LOCAL } from './userdata/schemas';
import { UserdataLocation } from './userdata/UserdataLocation';

const DAY = 86_400;

/**
 * Corrects reviews that were scheduled while the device's clock was ahead: none may lie further in the future than its
 * interval. For all profiles.
 */
export function repairReviewDates(): void {
  const now = nowInSeconds();
  let isChanged = false;
  changeProgress(() => {
    for (const record of UserdataLocation.getAll()) {
      if ((record.lastPlayedTimestamp ?? 0) > now + DAY)
        Object.assign(record, { lastPlayedTimestamp: now, lastSource: LOCAL });
      const days = Math.max(1, record.sm2_interval ?? 0);
      // One day more, as a day may have 25 hours.
      const latest = now + (days + 1) * DAY;
      const isLate = (record.sm2_repetitionTimestamp ?? 0) > latest;
      if (isLate) Object.assign(record, { sm2_repetitionTimestamp: addDays(now, days), lastSource: LOCAL });
      // A review that the player has put off has a date of its own, which may be wrong too.
      const task = findInProgress(LearnScheduleTask, `${record.locationId}-${record.userId}`);
      if (!isLate && (task?.repetitionTimestamp ?? 0) <= latest) continue;
      LearnScheduleTask.scheduleFromRecord(record.uuid);
      isChanged = true;
    }
  });
  if (!isChanged) return;
  LearnSchedule.scheduleReminders();
  notifyCategoryProgress();
}

/**
 * Gives reviews another category when new data of the world no longer have the place in the one where it was learnt.
 */
export function repairReviewCategories(): void {
  let isChanged = false;
  changeProgress(() => {
    for (const task of progressRecords(LearnScheduleTask)) {
      const categoryIds = QVStaticCategory.getCategoryIdsContainingLocation(task.locationId ?? '');
      if (categoryIds.length === 0 || categoryIds.includes(task.categoryId ?? '')) continue;
      task.categoryId = categoryIds[0];
      isChanged = true;
    }
  });
  if (isChanged) notifyCategoryProgress();
}
