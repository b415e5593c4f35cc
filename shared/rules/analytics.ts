import type { AnalyticsBatch } from '../records/analytics';

/** The text that is hashed to sign a batch, without the secret that app and server add. */
export function batchText({ events, userId, sessionNumber, appVersion }: AnalyticsBatch): string {
  const names = events.map(({ name, ts }) => `${name}@${ts}`).join(',');
  return `${names}|${userId}|${sessionNumber}|${appVersion}|`;
}
