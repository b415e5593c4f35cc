import { accountCollections } from './accounts/collections';
import { createAccounts } from './accounts/service';
import type { Sessions } from './accounts/sessions';
import { createAnalytics } from './analytics/service';
import { createBackup } from './backup/service';
import { dailyCollections } from './daily/collections';
import { createDaily } from './daily/service';
import { createDocumentCalls } from './documents/calls';
import type { Collections } from './documents/rights';
import { createFeedback } from './feedback/service';
import { onlineCollections } from './online/collections';
import { createOnlineGames } from './online/service';
import { createReminders } from './reminders/service';
import type { Backend, Handlers, Service } from './service';

/** All collections of documents that players can read, write and follow. */
export const collections: Collections = {
  ...accountCollections,
  ...onlineCollections,
  ...dailyCollections,
};

/** Creates all services, and brings their calls together. The compiler names a call that none of them has. */
export function createServices(backend: Backend, sessions: Sessions) {
  const documents = createDocumentCalls(backend);
  const accounts = createAccounts(backend, sessions);
  const feedback = createFeedback(backend);
  const backup = createBackup(backend);
  const analytics = createAnalytics(backend);
  const reminders = createReminders(backend);
  const online = createOnlineGames(backend);
  const daily = createDaily(backend);
  const services: Service[] = [documents, accounts, feedback, backup, analytics, reminders, online, daily];
  const handlers: Handlers = {
    ...documents.calls,
    ...accounts.calls,
    ...feedback.calls,
    ...analytics.calls,
    ...reminders.calls,
    ...online.calls,
    ...daily.calls,
  };
  return { services, handlers };
}
