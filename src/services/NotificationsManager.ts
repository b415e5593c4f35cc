import { AlertManager } from '@/core/AlertManager';
import { registerNotificationPermission } from '@/core/settings/reviewHandlers';
import type { Reminder } from '@/data/hooks';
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
  /** The server sends these when something happens in a game with friends. */
  ONLINE_GAME: 'online_game',
} as const;

/** Whether the player has been asked for permission since the start, whatever the answer was. */
let permissionAsked = false;

/** Schedules reminders and registers this device for notices. */
export const NotificationsManager = {
  async initialize(): Promise<void> {
    registerNotificationPermission(NotificationsManager.getPermissions);
    // A closed web app can't start by itself, so the server has to wake it.
    wakeBy({
      getKey: async () => (await (await openCloud()).call('pushKey', {})).publicKey,
      schedule: async (subscription, reminders) =>
        (await (await openCloud()).call('setReminders', { subscription, reminders })).token,
    });
  },

  /** The signed-in account's notices come to this device from now on, if the player allows notifications. */
  register: () => registerDevice(NotificationsManager.onRegister),

  onRegister: (token: PushToken) => void FirebaseManager.setPushToken(token),

  /** The account's notices don't come to this device any more. */
  unregister: changeAddress,

  /** Asks the player for permission and gives the answer. */
  async requestPermissions(): Promise<boolean> {
    await requestNotificationPermission();
    permissionAsked = true;
    return hasNotificationPermission();
  },

  getPermissions: () => permissionAsked || hasNotificationPermission(),

  /** Some browsers have no notifications, or only for installed apps. */
  isSupported: () => getNotificationPermission() !== null,

  /** The player hasn't been asked yet whether this device may show notifications. */
  isUndecided: () => getNotificationPermission() === 'default',

  /** Shows a message when the device doesn't allow notifications. Call it when the player switches reminders on. */
  warnIfRefused(): void {
    const permission = getNotificationPermission();
    if (permission === null || permission === 'denied')
      AlertManager.showInfo(localizedString('notifications_refused'));
  },

  /** Whether reminders can be shown on this device. */
  canRemind: canNotifyLater,

  /** Cancels review reminders by their ids and schedules new ones. */
  changeReviewReminders(withdrawnIds: readonly string[], scheduled: readonly Reminder[]): void {
    const type = NotificationTypes.REPETITION;
    changeLocalNotifications(
      withdrawnIds,
      scheduled.map((reminder) => ({ ...reminder, type })),
    );
  },

  /** Schedules a reminder for every day at an hour of local time. */
  scheduleRepeatingDaily(title: string, message: string, hour: number, id: string, type: string): void {
    const date = today();
    if (date.getHours() >= hour) date.setDate(date.getDate() + 1);
    date.setHours(hour, 0, 0, 0);
    scheduleLocalNotification({ id, title, message, date, repeatDaily: true, type });
  },

  removeNotificationWithUniqueId: cancelLocalNotification,
};
