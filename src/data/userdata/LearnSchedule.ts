import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { localizedString } from '@/localisation/localizedString';
import type { Collection } from '@/platform/database';
import type { GameTask } from '@/store/gameRecords';
import { changeProgress, progressRecords } from '../databases';
import { dataHooks } from '../hooks';
import { nowInSeconds } from '../present';
import { shiftDay, startOfDay } from '../rules/calendar';
import { getReviewsWithin, LearnScheduleTask } from './LearnScheduleTask';
import { LearnScheduleRecord } from './schemas';
import { User } from './User';
import { UserdataCategory } from './UserdataCategory';

/** A day on which reviews of a profile fall due, with its reminder at the hour at which the player usually starts. */
export class LearnSchedule extends LearnScheduleRecord {
  /** Profiles share the reminder of a day. */
  getNotificationId(): string {
    return String(this.repetitionTimestamp);
  }

  /** Enters the review of a question's location on a day. */
  static addToSchedule(gameTask: GameTask, repetitionDate: string): void {
    const day = LearnSchedule.getScheduleForDate(repetitionDate);
    LearnScheduleTask.createFromGameTask(gameTask, repetitionDate);
    if (day) LearnSchedule.scheduleNotification(day);
  }

  static getScheduleForDate(repetitionDate: string): LearnSchedule | null {
    return daysOfCurrentUser().where({ repetitionDate }).first ?? LearnSchedule.createForDate(repetitionDate);
  }

  static createForDate(repetitionDate: string): LearnSchedule | null {
    const userId = User.getCurrentId();
    const values = {
      uniqueId: `${userId}-${repetitionDate}`,
      userId,
      repetitionDate,
      repetitionTimestamp: startOfDay(repetitionDate),
    };
    const day = changeProgress((database) => database.create(LearnSchedule, values, 'update'));
    if (day) LearnSchedule.scheduleNotification(day);
    return day;
  }

  /** Gives every day ahead on which reviews of the current player fall due its reminder. */
  static followTasks(): void {
    const ahead = progressRecords(LearnScheduleTask).where({
      userId: User.getCurrentId(),
      repetitionTimestamp: { gt: nowInSeconds() },
    });
    const days = new Set(ahead.items.flatMap(({ repetitionDate }) => repetitionDate ?? []));
    for (const day of days) LearnSchedule.getScheduleForDate(day);
  }

  /** How many reviews of a profile fall due on a day, in categories with reviews switched on. */
  static getCountForDate(repetitionDate: string, userId: string): number {
    const end = startOfDay(shiftDay(repetitionDate, 1)) - 1;
    return getReviewsWithin(userId, startOfDay(repetitionDate), end).length;
  }

  static isAnyCategoryActive(): boolean {
    return UserdataCategory.getActiveCategoryIdsForUser(User.getCurrentId()).length > 0;
  }

  /** Whether a review round can be offered. */
  static getRepetitionModeAvailable(): boolean {
    return !AppConstants.isVariant('SCREENSHOT') && LearnScheduleTask.getDueTasksCount() > 0;
  }

  // Reminders

  /** A day without reviews gets none. */
  static scheduleNotification(day: LearnSchedule): void {
    if (!day.repetitionDate) return;
    const count = LearnSchedule.getCountForDate(day.repetitionDate, User.getCurrentId());
    if (count === 0) return;
    const hour = AppSettings.getMostFrequentStartTime();
    dataHooks.scheduleNotification(
      localizedString('repetition_notification_title'),
      localizedString('repetition_notification_body', { count }),
      'LearnSchedule',
      new Date(startOfDay(day.repetitionDate, hour) * 1000),
      day.getNotificationId(),
    );
  }

  static cancelAllNotifications(): void {
    for (const day of daysOfCurrentUser()) dataHooks.removeNotificationWithUniqueId(day.getNotificationId());
  }

  /** Call it whenever reviews are switched on or off. */
  static refreshAllNotifications(): void {
    LearnSchedule.cancelAllNotifications();
    if (!LearnSchedule.isAnyCategoryActive()) return;
    const ahead = daysOfCurrentUser().where({ repetitionTimestamp: { gt: nowInSeconds() } });
    for (const day of ahead) LearnSchedule.scheduleNotification(day);
  }

  /** Deletes the days that have begun or have no review left; today's reminder goes with its day. */
  static clearLearnSchedules(): void {
    const stale = daysOfCurrentUser().items.filter(
      ({ repetitionTimestamp, repetitionDate }) =>
        (repetitionTimestamp ?? 0) < nowInSeconds() ||
        LearnScheduleTask.getTaskCountForRepetitionDate(repetitionDate) === 0,
    );
    for (const day of stale) dataHooks.removeNotificationWithUniqueId(day.getNotificationId());
    changeProgress((database) => database.delete(stale));
  }
}

function daysOfCurrentUser(): Collection<LearnSchedule> {
  return progressRecords(LearnSchedule).where({ userId: User.getCurrentId() });
}
