import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { localizedString } from '@/localisation/localizedString';
import type { Collection } from '@/platform/database';
import type { GameTask } from '@/store/gameRecords';
import { changeProgress, findInProgress, progressRecords } from '../databases';
import { dataHooks, type Reminder } from '../hooks';
import { nowInSeconds } from '../present';
import { startOfDay } from '../rules/calendar';
import { getReviewsWithin, LearnScheduleTask, reviewTest } from './LearnScheduleTask';
import { LearnScheduleRecord } from './schemas';
import { User } from './User';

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
    const count = LearnSchedule.getCountForDate(repetitionDate, User.getCurrentId());
    if (day)
      dataHooks.changeReminders(
        [],
        toReminders([day], () => count),
      );
  }

  static getScheduleForDate(repetitionDate: string): LearnSchedule | null {
    const userId = User.getCurrentId();
    const uniqueId = `${userId}-${repetitionDate}`;
    const values = { uniqueId, userId, repetitionDate, repetitionTimestamp: startOfDay(repetitionDate) };
    return (
      findInProgress(LearnSchedule, uniqueId) ??
      changeProgress((database) => database.create(LearnSchedule, values))
    );
  }

  /** Schedules a reminder for every coming day on which reviews of the current player fall due. */
  static scheduleReminders(): void {
    const ahead = progressRecords(LearnScheduleTask).where({
      userId: User.getCurrentId(),
      repetitionTimestamp: { gt: nowInSeconds() },
    });
    const days = new Set(ahead.items.flatMap(({ repetitionDate }) => repetitionDate ?? []));
    for (const day of days) LearnSchedule.getScheduleForDate(day);
    LearnSchedule.refreshAllNotifications();
  }

  /** How many reviews of a profile fall due on a day, without muted ones. */
  static getCountForDate(repetitionDate: string, userId: string): number {
    const counts = reviewTest(userId);
    return progressRecords(LearnScheduleTask).where({ userId, repetitionDate }).items.filter(counts).length;
  }

  /** Whether a review round can be offered. */
  static getRepetitionModeAvailable(): boolean {
    return !AppConstants.isVariant('SCREENSHOT') && LearnScheduleTask.getDueTasksCount() > 0;
  }

  /**
   * Call this when reviews or reminders are switched on or off. It reads all reviews once and changes all reminders at
   * once.
   */
  static refreshAllNotifications(): void {
    const days = daysOfCurrentUser().items;
    const now = nowInSeconds();
    const counts = new Map<string | null, number>();
    for (const { repetitionDate } of getReviewsWithin(User.getCurrentId(), now, Number.POSITIVE_INFINITY))
      counts.set(repetitionDate, (counts.get(repetitionDate) ?? 0) + 1);
    dataHooks.changeReminders(
      days.map((day) => day.getNotificationId()),
      toReminders(
        days.filter(({ repetitionTimestamp }) => (repetitionTimestamp ?? 0) > now),
        ({ repetitionDate }) => counts.get(repetitionDate) ?? 0,
      ),
    );
  }

  /** Deletes days that have begun or have no review left, and their reminders. */
  static clearLearnSchedules(): void {
    const stale = daysOfCurrentUser().items.filter(
      ({ repetitionTimestamp, repetitionDate }) =>
        (repetitionTimestamp ?? 0) < nowInSeconds() ||
        LearnScheduleTask.getTaskCountForRepetitionDate(repetitionDate) === 0,
    );
    dataHooks.changeReminders(
      stale.map((day) => day.getNotificationId()),
      [],
    );
    changeProgress((database) => database.delete(stale));
  }
}

function daysOfCurrentUser(): Collection<LearnSchedule> {
  return progressRecords(LearnSchedule).where({ userId: User.getCurrentId() });
}

/** Days without reviews get no reminder, and players who don't want to be reminded get none at all. */
function toReminders(days: readonly LearnSchedule[], countOf: (day: LearnSchedule) => number): Reminder[] {
  if (!AppSettings.getLearnScheduleEnabled(false)) return [];
  const hour = AppSettings.getMostFrequentStartTime();
  return days.flatMap((day) => {
    const count = countOf(day);
    if (!day.repetitionDate || count === 0) return [];
    return {
      id: day.getNotificationId(),
      title: localizedString('repetition_notification_title'),
      message: localizedString('repetition_notification_body', { count }),
      date: new Date(startOfDay(day.repetitionDate, hour) * 1000),
    };
  });
}
