import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { localizedString } from '@/localisation/localizedString';
import type { GameTask } from '@/store/gameRecords';
import { dataHooks, type Reminder } from '../hooks';
import { nowInSeconds } from '../present';
import { startOfDay } from '../rules/calendar';
import { getReviewsWithin, LearnScheduleTask } from './LearnScheduleTask';
import { User } from './User';

/** The days on which reviews fall due, and the reminders of them. Both follow from the reviews, so neither is stored. */
export const LearnSchedule = {
  /** Enters the review of a question's location on a day. */
  addToSchedule(gameTask: GameTask, repetitionDate: string): void {
    LearnScheduleTask.createFromGameTask(gameTask, repetitionDate);
    LearnSchedule.refreshAllNotifications();
  },

  /** Whether a review round can be offered. */
  getRepetitionModeAvailable: (): boolean =>
    !AppConstants.isVariant('SCREENSHOT') && LearnScheduleTask.getDueTasksCount() > 0,

  /** Call this when reviews have changed, or have been switched on or off. */
  refreshAllNotifications: () => dataHooks.remindersChanged(),

  /**
   * A reminder for each coming day with reviews, at the hour at which the player usually starts. Where several profiles
   * have some, the current one is reminded.
   */
  getReminders(): Reminder[] {
    if (!AppSettings.getLearnScheduleEnabled(false)) return [];
    const hour = AppSettings.getMostFrequentStartTime();
    const current = User.getCurrentId();
    const others = User.getAll().items.flatMap(({ uuid }) => (uuid === current ? [] : uuid));
    const counts = new Map<string, number>();
    for (const userId of [...others, current])
      for (const [day, count] of countByDay(userId)) counts.set(day, count);
    return Array.from(counts, ([day, count]) => ({
      id: String(startOfDay(day)),
      title: localizedString('repetition_notification_title'),
      message: localizedString('repetition_notification_body', { count }),
      time: startOfDay(day, hour) * 1000,
    }));
  },
};

/** How many reviews of a profile fall due on each coming day. */
function countByDay(userId: string): Map<string, number> {
  const counts = new Map<string, number>();
  for (const { repetitionDate: day } of getReviewsWithin(
    userId,
    nowInSeconds() + 1,
    Number.POSITIVE_INFINITY,
  ))
    counts.set(day, (counts.get(day) ?? 0) + 1);
  return counts;
}
