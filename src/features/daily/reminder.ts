import { AppSettings } from '@/core/settings/AppSettings';
import { localizedString } from '@/localisation/localizedString';
import { NotificationsManager, NotificationTypes } from '@/services/NotificationsManager';

const DAILY_CHALLENGE_REMINDER_ID = 'daily-challenge-reminder';
/** Local time. */
const DAILY_CHALLENGE_REMINDER_HOUR = 9;

/** Schedules the reminder for every morning. A second call replaces the first. */
export function scheduleDailyChallengeReminder(): void {
  NotificationsManager.scheduleRepeatingDaily(
    localizedString('daily_reminder_title'),
    localizedString('daily_reminder_body'),
    DAILY_CHALLENGE_REMINDER_HOUR,
    DAILY_CHALLENGE_REMINDER_ID,
    NotificationTypes.DAILY_CHALLENGE,
  );
}

/** Stores whether the player wants the reminder, and schedules or cancels it. */
export function switchDailyChallengeReminder(on: boolean): void {
  AppSettings.setDailyChallengeReminderEnabled(on);
  if (on) scheduleDailyChallengeReminder();
  else NotificationsManager.removeNotificationWithUniqueId(DAILY_CHALLENGE_REMINDER_ID);
}

/** Switches the reminder on if the player allows notifications. Gives whether they do. */
export async function offerDailyChallengeReminder(): Promise<boolean> {
  const isAllowed = await NotificationsManager.requestPermissions();
  if (isAllowed) switchDailyChallengeReminder(true);
  else NotificationsManager.warnIfRefused();
  return isAllowed;
}
