import type { PushSubscriptionRecord, Reminder } from '@shared/records/reminders';
import { keyValueStore } from './keyValueStore';
import { Logger } from './logger';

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
 * A closed page can't show anything, but its browser can be woken: whoever keeps the schedule outside gives the key that
 * the browser asks for, and takes all that waits.
 */
export interface Waker {
  getKey(): Promise<string>;
  schedule(subscription: PushSubscriptionRecord, reminders: Reminder[]): Promise<unknown>;
}

/** Some browsers put their question where a player may never notice it. Nobody waits for the answer any longer, ms. */
const PATIENCE = 3000;
/** Many changes in a row are told once, ms. */
const PAUSE = 1000;
const KEY = '@reminders';

let waker: Waker | null = null;
let waiting: Promise<Map<string, Reminder>> | null = null;
let telling: ReturnType<typeof setTimeout> | undefined;

export function wakeBy(chosen: Waker): void {
  waker = chosen;
}

/** Asks the player for permission and returns once there is an answer, whatever it is, or none comes. */
export async function requestNotificationPermission(): Promise<void> {
  if (typeof Notification === 'undefined' || Notification.permission !== 'default') return;
  await Promise.race([
    Notification.requestPermission(),
    new Promise((resolve) => setTimeout(resolve, PATIENCE)),
  ]);
  // What was scheduled before had nobody to tell.
  tellSoon();
}

export function hasNotificationPermission(): boolean {
  return typeof Notification !== 'undefined' && Notification.permission === 'granted';
}

/** Whether a notification would really come while the app is closed. */
export async function canNotifyLater(): Promise<boolean> {
  return hasNotificationPermission() && (await subscribe()) !== null;
}

export function scheduleLocalNotification({ date, repeatDaily = false, ...rest }: LocalNotification): void {
  void change((reminders) => reminders.set(rest.id, { ...rest, time: date.getTime(), repeatDaily }));
}

export function cancelLocalNotification(id: string): void {
  void change((reminders) => reminders.delete(id));
}

async function change(apply: (reminders: Map<string, Reminder>) => unknown): Promise<void> {
  waiting ??= read();
  const reminders = await waiting;
  const before = JSON.stringify([...reminders]);
  apply(reminders);
  const after = JSON.stringify([...reminders]);
  if (before === after) return;
  await keyValueStore
    .write(KEY, JSON.stringify([...reminders.values()]))
    .catch((error) => Logger.log('[NOTIFICATIONS] not stored', error));
  tellSoon();
}

async function read(): Promise<Map<string, Reminder>> {
  try {
    const stored: Reminder[] = JSON.parse((await keyValueStore.read(KEY)) ?? '[]');
    return new Map(stored.map((reminder) => [reminder.id, reminder]));
  } catch (error) {
    Logger.log('[NOTIFICATIONS] not readable', error);
    return new Map();
  }
}

function tellSoon(): void {
  clearTimeout(telling);
  telling = setTimeout(tell, PAUSE);
}

async function tell(): Promise<void> {
  if (!waker || !hasNotificationPermission()) return;
  const subscription = await subscribe();
  if (!subscription) return;
  waiting ??= read();
  const ahead = [...(await waiting).values()].filter(
    ({ time, repeatDaily }) => repeatDaily || time > Date.now(),
  );
  await waker
    .schedule(subscription, ahead)
    .catch((error) => Logger.log('[NOTIFICATIONS] not scheduled', error));
}

/** Null where the browser can't be woken. */
async function subscribe(): Promise<PushSubscriptionRecord | null> {
  const worker = await globalThis.navigator?.serviceWorker?.getRegistration();
  if (!worker?.pushManager || !waker) return null;
  try {
    const known = await worker.pushManager.getSubscription();
    const subscription =
      known ??
      (await worker.pushManager.subscribe({
        userVisibleOnly: true,
        applicationServerKey: await waker.getKey(),
      }));
    const { endpoint, keys } = subscription.toJSON();
    return endpoint && keys ? { endpoint, keys: { p256dh: keys.p256dh, auth: keys.auth } } : null;
  } catch (error) {
    Logger.log('[NOTIFICATIONS] no subscription', error);
    return null;
  }
}

/** Read at once: the app cleans its address when it starts. */
const launchedBy =
  typeof location === 'undefined' ? null : new URLSearchParams(location.search).get('notification');

/** Tells what a tapped notification was about, also the one that opened the app. */
export function onNotificationOpened(run: (type: string) => void): void {
  if (launchedBy) run(launchedBy);
  navigator.serviceWorker?.addEventListener('message', ({ data }) => {
    if (typeof data?.notification === 'string') run(data.notification);
  });
}
