import { AlertManager } from '@/core/AlertManager';
import { registerNotificationPermission } from '@/core/settings/reviewHandlers';
import type { Reminder } from '@/data/hooks';
import { LearnSchedule } from '@/data/userdata/LearnSchedule';
import { localizedString } from '@/localisation/localizedString';
import { today } from '@/platform/clock';
import {
  cancelLocalNotification,
  canNotifyLater,
  changeAddress,
  changeLocalNotifications,
  getNotificationPermission,
  hasNotificationPermission,
  type PushToken,
  registerDevice,
  requestNotificationPermission,
  scheduleLocalNotification,
  wakeBy,
} from '@/platform/notifications';
import { FirebaseManager } from './account/FirebaseManager';
import { openCloud } from './openCloud';

export const NotificationTypes = {
  REPETITION: 'repetition',
  LEAGUE: 'league',
  DAILY_CHALLENGE: 'daily_challenge',
  /** From the server, when something happens in a game with friends. */
  ONLINE_GAME: 'online_game',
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
        (await (await openCloud()).call('setReminders', { subscription, reminders })).token,
    });
    LearnSchedule.clearLearnSchedules();
  },

  /** From now on the signed-in account reaches this device, if its player allows notifications. */
  register: () => registerDevice(NotificationsManager.onRegister),

  onRegister: (token: PushToken) => void FirebaseManager.setPushToken(token),

  /** The account that was signed in here doesn't reach this device any more. */
  unregister: changeAddress,

  /** Resolves with the answer. */
  async requestPermissions(): Promise<boolean> {
    await requestNotificationPermission();
    permissionAsked = true;
    return hasNotificationPermission();
  },

  getPermissions: () => permissionAsked,

  /** Some browsers have no notifications at all, or only once the app is installed. */
  isSupported: () => getNotificationPermission() !== null,

  /** The player hasn't said yet whether this device may show any. */
  isUndecided: () => getNotificationPermission() === 'default',

  /** Whoever has switched something on must know that this device will stay silent. */
  warnIfRefused(): void {
    const permission = getNotificationPermission();
    if (permission === null || permission === 'denied')
      AlertManager.showInfo(localizedString('notifications_refused'));
  },

  /** Whether reminders will really come; whoever switches them on tells the player if not. */
  canRemind: canNotifyLater,

  /** Withdraws review reminders by their ids and schedules others. */
  changeReviewReminders(withdrawnIds: readonly string[], scheduled: readonly Reminder[]): void {
    const type = NotificationTypes.REPETITION;
    changeLocalNotifications(
      withdrawnIds,
      scheduled.map((reminder) => ({ ...reminder, type })),
    );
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
