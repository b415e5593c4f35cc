import { registerNotificationPermission } from '@/core/settings/reviewHandlers';
import { LearnSchedule } from '@/data/userdata/LearnSchedule';
import { today } from '@/platform/clock';
import {
  cancelLocalNotification,
  canNotifyLater,
  hasNotificationPermission,
  requestNotificationPermission,
  scheduleLocalNotification,
  wakeBy,
} from '@/platform/notifications';
import { openCloud } from './openCloud';

export const NotificationTypes = {
  REPETITION: 'repetition',
  LEAGUE: 'league',
  DAILY_CHALLENGE: 'daily_challenge',
} as const;

/** Whether the player has been asked, whatever the answer was. */
let permissionAsked = false;

/** The app's reminders on this device. */
export const NotificationsManager = {
  async initialize(): Promise<void> {
    permissionAsked = hasNotificationPermission();
    registerNotificationPermission(NotificationsManager.getPermissions);
    // The browser can only be woken from outside.
    wakeBy({
      getKey: async () => (await (await openCloud()).call('pushKey', {})).publicKey,
      schedule: async (subscription, reminders) =>
        (await openCloud()).call('setReminders', { subscription, reminders }),
    });
    LearnSchedule.clearLearnSchedules();
  },

  /** Resolves with the answer. */
  async requestPermissions(): Promise<boolean> {
    await requestNotificationPermission();
    permissionAsked = true;
    return hasNotificationPermission();
  },

  getPermissions: () => permissionAsked,

  /** Whether reminders will really come; whoever switches them on tells the player if not. */
  canRemind: canNotifyLater,

  /** A review reminder; without a category in review there is nothing to remind of. */
  scheduleNotification(title: string, message: string, _category: unknown, date: Date, id: string): void {
    if (LearnSchedule.isAnyCategoryActive())
      scheduleLocalNotification({ id, title, message, date, type: NotificationTypes.REPETITION });
  },

  /** Every day at an hour of local time. */
  scheduleRepeatingDaily(title: string, message: string, hour: number, id: string, type: string): void {
    const date = today();
    if (date.getHours() >= hour) date.setDate(date.getDate() + 1);
    date.setHours(hour, 0, 0, 0);
    scheduleLocalNotification({ id, title, message, date, repeatDaily: true, type });
  },

  removeNotificationWithUniqueId: cancelLocalNotification,
};
