/** The browser's subscription to its push service. */
export interface PushSubscriptionRecord {
  endpoint: string;
  keys: { p256dh: string; auth: string };
}

/** A notification that the server sends, because the device can't show any while the app is closed. */
export interface Reminder {
  id: string;
  title: string;
  message: string;
  /** Decides what the app opens after a tap. */
  type: string;
  /** Ms since 1970. */
  time: number;
  repeatDaily: boolean;
}
