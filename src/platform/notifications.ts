import type { PushSubscriptionRecord, Reminder } from '@shared/records/reminders';
import { now } from './clock';
import { device } from './device';
import { progressStore } from './keyValueStore';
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

/** Stands for this device wherever news for its player come from. */
export interface PushToken {
  token: string;
  /** As the device calls its system. */
  os: string;
}

/**
 * A closed page can't show anything, but its browser can be woken: whoever keeps the schedule outside gives the key that
 * the browser asks for, and takes all that waits.
 */
export interface Waker {
  getKey(): Promise<string>;
  /** Gives the token that stands for this device elsewhere. */
  schedule(subscription: PushSubscriptionRecord, reminders: Reminder[]): Promise<string>;
}

/** Some browsers put their question where a player may never notice it. Nobody waits for the answer any longer, ms. */
const PATIENCE = 3000;
/** Many changes in a row are told once, ms. */
const PAUSE = 1000;
/** A start has other things to do first, ms. */
const START = 10_000;
const KEY = '@reminders';

let waker: Waker | null = null;
let waiting: Promise<Map<string, Reminder>> | null = null;
let sendTimer: ReturnType<typeof setTimeout> | undefined;
/** Whoever has news of their own for this device. */
let takeToken: ((token: PushToken) => void) | null = null;

export function wakeBy(chosen: Waker): void {
  waker = chosen;
  // The last changes may not have got through before the app was closed.
  sendSoon(START);
}

/** Asks the player for permission and returns once there is an answer, whatever it is, or none comes. */
export async function requestNotificationPermission(): Promise<void> {
  if (getNotificationPermission() !== 'default') return;
  // What was scheduled before had nobody to tell. The answer may also come later than anybody waits for it.
  const answer = Notification.requestPermission().then(() => sendSoon());
  await Promise.race([answer, new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
}

/** "default" while the player hasn't decided; null where there are no notifications at all. */
export const getNotificationPermission = (): NotificationPermission | null =>
  typeof Notification === 'undefined' ? null : Notification.permission;

export const hasNotificationPermission = (): boolean => getNotificationPermission() === 'granted';

/** Whether a notification would really come while the app is closed. */
export async function canNotifyLater(): Promise<boolean> {
  return hasNotificationPermission() && (await subscribe()) !== null;
}

/** News may come from elsewhere too: `run` gets the token under which this device is reached, once it has one. */
export function registerDevice(run: (token: PushToken) => void): void {
  takeToken = run;
  sendSoon();
}

/** Nobody who knows this device by now reaches it any more, not even without a network. Reminders go on. */
export async function changeAddress(): Promise<void> {
  takeToken = null;
  try {
    const worker = await globalThis.navigator?.serviceWorker?.getRegistration();
    await (await worker?.pushManager?.getSubscription())?.unsubscribe();
  } catch (error) {
    Logger.log('[NOTIFICATIONS] still registered', error);
  }
  sendSoon();
}

export const scheduleLocalNotification = (notification: LocalNotification) =>
  changeLocalNotifications([], [notification]);

export const cancelLocalNotification = (id: string) => changeLocalNotifications([id], []);

/** Cancels notifications by their ids and schedules others; however many there are, they are stored once. */
export function changeLocalNotifications(
  cancelledIds: readonly string[],
  scheduled: readonly LocalNotification[],
): void {
  void change((reminders) => {
    for (const id of cancelledIds) reminders.delete(id);
    for (const { date, repeatDaily = false, ...rest } of scheduled)
      reminders.set(rest.id, { ...rest, time: date.getTime(), repeatDaily });
  });
}

async function change(apply: (reminders: Map<string, Reminder>) => unknown): Promise<void> {
  waiting ??= read();
  const reminders = await waiting;
  const before = JSON.stringify([...reminders]);
  apply(reminders);
  const after = JSON.stringify([...reminders]);
  if (before === after) return;
  await progressStore
    .write(KEY, JSON.stringify([...reminders.values()]))
    .catch((error) => Logger.log('[NOTIFICATIONS] not stored', error));
  sendSoon();
}

async function read(): Promise<Map<string, Reminder>> {
  try {
    const stored: Reminder[] = JSON.parse((await progressStore.read(KEY)) ?? '[]');
    return new Map(stored.map((reminder) => [reminder.id, reminder]));
  } catch (error) {
    Logger.log('[NOTIFICATIONS] not readable', error);
    return new Map();
  }
}

function sendSoon(pause = PAUSE): void {
  clearTimeout(sendTimer);
  sendTimer = setTimeout(send, pause);
}

async function send(): Promise<void> {
  if (!waker || !hasNotificationPermission()) return;
  waiting ??= read();
  const ahead = [...(await waiting).values()].filter(({ time, repeatDaily }) => repeatDaily || time > now());
  const subscription = await subscribe(ahead.length > 0 || takeToken !== null);
  if (!subscription) return;
  try {
    const token = await waker.schedule(subscription, ahead);
    takeToken?.({ token, os: device.systemName });
  } catch (error) {
    Logger.log('[NOTIFICATIONS] not scheduled', error);
    window.addEventListener('online', () => sendSoon(), { once: true });
  }
}

/** Null where the browser can't be woken, or isn't to be so far. */
async function subscribe(isNeeded = true): Promise<PushSubscriptionRecord | null> {
  const workers = globalThis.navigator?.serviceWorker;
  const worker = await workers?.getRegistration();
  // At the first start it comes late.
  if (workers && !worker) void workers.ready.then(() => sendSoon());
  if (!worker?.pushManager || !waker) return null;
  try {
    const known = await worker.pushManager.getSubscription();
    if (!known && !isNeeded) return null;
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
const launchedBy = typeof location === 'undefined' ? null : new URLSearchParams(location.search);

/** Tells what a tapped notification was about, also the one that opened the app. */
export function onNotificationOpened(run: (type: string, gameId: string | null) => void): void {
  const type = launchedBy?.get('notification');
  if (type) run(type, launchedBy?.get('gameId') ?? null);
  navigator.serviceWorker?.addEventListener('message', ({ data }) => {
    if (typeof data?.notification === 'string') run(data.notification, data.gameId ?? null);
  });
}

/** Takes those away that wait under an id: the player has seen by now what they are about. */
export async function clearShownNotifications(id: string): Promise<void> {
  const worker = await globalThis.navigator?.serviceWorker?.getRegistration();
  for (const shown of (await worker?.getNotifications?.({ tag: id })) ?? []) shown.close();
}
