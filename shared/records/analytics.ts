export interface AnalyticsEvent {
  name: string;
  params: Record<string, string | number | boolean | null>;
  /** Ms since 1970. */
  ts: number;
}

export interface AnalyticsBatch {
  events: AnalyticsEvent[];
  /** Without any meaning: it only tells players apart. */
  userId: string;
  /** The number of the app's start. */
  sessionNumber: number;
  appVersion: string;
}
