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

export const cancelDailyChallengeReminder = () =>
  NotificationsManager.removeNotificationWithUniqueId(DAILY_CHALLENGE_REMINDER_ID);
