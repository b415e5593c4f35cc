export interface AnalyticsEvent {
  name: string;
  params: Record<string, string | number | boolean | null>;
  /** Ms since 1970. */
  ts: number;
}

export interface AnalyticsBatch {
  events: AnalyticsEvent[];
  /** A random id that only tells players apart. */
  userId: string;
  /** How many times the app has been started. */
  sessionNumber: number;
  appVersion: string;
}
