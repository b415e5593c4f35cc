/** What the browser gives for its push service. */
export interface PushSubscriptionRecord {
  endpoint: string;
  keys: { p256dh: string; auth: string };
}

/** A notification that the device can't show by itself while the app is closed. */
export interface Reminder {
  id: string;
  title: string;
  message: string;
  /** Tells the app what a tap is about. */
  type: string;
  /** Ms since 1970. */
  time: number;
  repeatDaily: boolean;
}
