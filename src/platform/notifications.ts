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

/** Some browsers put their question where a player may never notice it. Nobody waits for the answer any longer, ms. */
const PATIENCE = 3000;

/** Asks the player for permission and returns once there is an answer, whatever it is, or none comes. */
export async function requestNotificationPermission(): Promise<void> {
  if (typeof Notification === 'undefined' || Notification.permission !== 'default') return;
  await Promise.race([
    Notification.requestPermission(),
    new Promise((resolve) => setTimeout(resolve, PATIENCE)),
  ]);
}

export function hasNotificationPermission(): boolean {
  return typeof Notification !== 'undefined' && Notification.permission === 'granted';
}

/** Does nothing in a browser: a page that is closed can't show anything. Native shells schedule it. */
export function scheduleLocalNotification(_notification: LocalNotification): void {}

/** Does nothing in a browser, as nothing is ever waiting there. */
export function cancelLocalNotification(_id: string): void {}
