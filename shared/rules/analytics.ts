import type { AnalyticsBatch } from '../records/analytics';

/** What the hash of a batch covers, before the secret that both sides add. */
export function batchText({ events, userId, sessionNumber, appVersion }: AnalyticsBatch): string {
  const names = events.map(({ name, ts }) => `${name}@${ts}`).join(',');
  return `${names}|${userId}|${sessionNumber}|${appVersion}|`;
}
