import type { PushSubscriptionRecord, Reminder } from '@shared/records/reminders';
import { now } from './clock';
import { device } from './device';
import { Logger } from './logger';

/** Identifies this device for senders of notices. */
export interface PushToken {
  token: string;
  /** The name of the system. */
  os: string;
}

/**
 * A closed page can't show notifications, but a server can wake the browser. A `Waker` provides the key for that and
 * sends all reminders to the server.
 */
export interface Waker {
  getKey(): Promise<string>;
  /** Makes the reminders anew each time, so none is stored. */
  getReminders(): Reminder[];
  /** Gives the token that identifies this device. */
  schedule(subscription: PushSubscriptionRecord, reminders: Reminder[]): Promise<string>;
}

/**
 * Some browsers ask for permission where players may not notice it. After this time the app doesn't wait any longer,
 * ms.
 */
const PATIENCE = 3000;
/** Several changes within this time are sent together, ms. */
const PAUSE = 1000;
/** After the app's start sending waits for so long, ms. */
const START = 10_000;

let waker: Waker | null = null;
/** The reminders that the server has for this device, as text; null if that is unknown. */
let sent: string | null = null;
let sendTimer: ReturnType<typeof setTimeout> | undefined;
/** Receives the device's token once there is one. */
let takeToken: ((token: PushToken) => void) | null = null;

export function wakeBy(chosen: Waker): void {
  waker = chosen;
  // The app may have been closed before the last changes were sent.
  sendSoon(START);
}

/** Asks the player for permission. Returns after the answer, or after some time without one. */
export async function requestNotificationPermission(): Promise<void> {
  if (getNotificationPermission() !== 'default') return;
  // Sends the existing reminders once notifications are allowed, even if the answer comes late.
  const answer = Notification.requestPermission().then(() => sendSoon());
  await Promise.race([answer, new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
}

/** "default" means that the player hasn't decided; null that the device has no notifications. */
export const getNotificationPermission = (): NotificationPermission | null =>
  typeof Notification === 'undefined' ? null : Notification.permission;

export const hasNotificationPermission = (): boolean => getNotificationPermission() === 'granted';

/** Whether notifications will be shown while the app is closed. */
export async function canNotifyLater(): Promise<boolean> {
  return hasNotificationPermission() && (await subscribe()) !== null;
}

/** `run` receives the token of this device once there is one. */
export function registerDevice(run: (token: PushToken) => void): void {
  takeToken = run;
  sent = null;
  sendSoon();
}

/**
 * Ends the subscription, so that earlier senders can't reach this device any more, even without a network. Reminders
 * continue with a new one.
 */
export async function changeAddress(): Promise<void> {
  takeToken = null;
  sent = null;
  try {
    const worker = await globalThis.navigator?.serviceWorker?.getRegistration();
    await (await worker?.pushManager?.getSubscription())?.unsubscribe();
  } catch (error) {
    Logger.log('[NOTIFICATIONS] still registered', error);
  }
  sendSoon();
}

/** Call it when other reminders have to be sent. */
export const updateReminders = () => sendSoon();

function sendSoon(pause = PAUSE): void {
  clearTimeout(sendTimer);
  sendTimer = setTimeout(send, pause);
}

async function send(): Promise<void> {
  if (!waker || !hasNotificationPermission()) return;
  const ahead = waker.getReminders().filter(({ time }) => time > now());
  const text = JSON.stringify(ahead);
  if (text === sent) return;
  const subscription = await subscribe(ahead.length > 0 || takeToken !== null);
  if (!subscription) return;
  try {
    sent = text;
    const token = await waker.schedule(subscription, ahead);
    takeToken?.({ token, os: device.systemName });
  } catch (error) {
    sent = null;
    Logger.log('[NOTIFICATIONS] not scheduled', error);
    window.addEventListener('online', () => sendSoon(), { once: true });
  }
}

/**
 * Subscribes to push notifications. Gives null when the browser can't, or when `isNeeded` is false and there is no
 * subscription yet.
 */
async function subscribe(isNeeded = true): Promise<PushSubscriptionRecord | null> {
  const workers = globalThis.navigator?.serviceWorker;
  const worker = await workers?.getRegistration();
  // At the app's first start the service worker isn't ready yet.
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

/** Read at the start, because the app then removes it from the address. */
const launchedBy = typeof location === 'undefined' ? null : new URLSearchParams(location.search);

/** Calls `run` when the player taps a notification, also for the one that opened the app. */
export function onNotificationOpened(run: (type: string, gameId: string | null) => void): void {
  const type = launchedBy?.get('notification');
  if (type) run(type, launchedBy?.get('gameId') ?? null);
  navigator.serviceWorker?.addEventListener('message', ({ data }) => {
    if (typeof data?.notification === 'string') run(data.notification, data.gameId ?? null);
  });
}

/** Removes the visible notifications with this id, because the player has already seen what they are about. */
export async function clearShownNotifications(id: string): Promise<void> {
  const worker = await globalThis.navigator?.serviceWorker?.getRegistration();
  for (const shown of (await worker?.getNotifications?.({ tag: id })) ?? []) shown.close();
}
