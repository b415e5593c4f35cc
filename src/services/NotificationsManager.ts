import type { Reminder } from '@shared/records/reminders';
import { AlertManager } from '@/core/AlertManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { registerNotificationPermission } from '@/core/settings/reviewHandlers';
import { LearnSchedule } from '@/data/userdata/LearnSchedule';
import { localizedString } from '@/localisation/localizedString';
import { today } from '@/platform/clock';
import {
  canNotifyLater,
  changeAddress,
  getNotificationPermission,
  hasNotificationPermission,
  type PushToken,
  registerDevice,
  requestNotificationPermission,
  updateReminders,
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

/** Local time. */
const DAILY_CHALLENGE_REMINDER_HOUR = 9;

/** Whether the player has been asked for permission since the start, whatever the answer was. */
let permissionAsked = false;

/** Schedules reminders and registers this device for notices. */
export const NotificationsManager = {
  async initialize(): Promise<void> {
    registerNotificationPermission(NotificationsManager.getPermissions);
    // A closed web app can't start by itself, so the server has to wake it.
    wakeBy({
      getKey: async () => (await (await openCloud()).call('pushKey', {})).publicKey,
      getReminders: () => NotificationsManager.getReminders(),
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

  /** All that the player wants to be reminded of. */
  getReminders(): Reminder[] {
    const reviews = LearnSchedule.getReminders().map((reminder) => ({
      ...reminder,
      type: NotificationTypes.REPETITION,
      repeatDaily: false,
    }));
    return AppSettings.getDailyChallengeReminderEnabled() ? [...reviews, getDailyReminder()] : reviews;
  },

  /** Call it when the reminders have changed. */
  updateReminders,
};

/** Comes every morning, from the next one on. */
function getDailyReminder(): Reminder {
  const date = today();
  if (date.getHours() >= DAILY_CHALLENGE_REMINDER_HOUR) date.setDate(date.getDate() + 1);
  return {
    id: 'daily-challenge-reminder',
    title: localizedString('daily_reminder_title'),
    message: localizedString('daily_reminder_body'),
    type: NotificationTypes.DAILY_CHALLENGE,
    time: date.setHours(DAILY_CHALLENGE_REMINDER_HOUR, 0, 0, 0),
    repeatDaily: true,
  };
}
