import { AppSettings } from '@/core/settings/AppSettings';
import { NotificationsManager } from '@/services/NotificationsManager';

/** Stores whether the player wants to be reminded every morning. */
export function switchDailyChallengeReminder(on: boolean): void {
  AppSettings.setDailyChallengeReminderEnabled(on);
  NotificationsManager.updateReminders();
}

/** Switches the reminder on if the player allows notifications. Gives whether they do. */
export async function offerDailyChallengeReminder(): Promise<boolean> {
  const isAllowed = await NotificationsManager.requestPermissions();
  if (isAllowed) switchDailyChallengeReminder(true);
  else NotificationsManager.warnIfRefused();
  return isAllowed;
}
