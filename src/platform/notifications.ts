/** A local notification; scheduling one under an id that is waiting replaces it. */
export interface LocalNotification {
  id: string;
  title: string;
  message: string;
  date: Date;
  repeatDaily?: boolean;
  /** Tells the tap's handler what the notification was about. */
  type: string;
}

/**
 * Asks the player for permission and returns once there is an answer, whatever it is. Browsers without
 * notifications answer at once.
 */
export async function requestNotificationPermission(): Promise<void> {
  if (typeof Notification === 'undefined' || Notification.permission !== 'default') return;
  await Notification.requestPermission();
}

export function hasNotificationPermission(): boolean {
  return typeof Notification !== 'undefined' && Notification.permission === 'granted';
}

/** Does nothing in a browser: a page that is closed can't show anything. Native shells schedule it. */
export function scheduleLocalNotification(_notification: LocalNotification): void {}

/** Does nothing in a browser, as nothing is ever waiting there. */
export function cancelLocalNotification(_id: string): void {}
