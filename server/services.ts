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
import type { Backend, Service } from './service';

/** All collections of documents that players can read, write and follow. */
export const collections: Collections = {
  ...accountCollections,
  ...onlineCollections,
  ...dailyCollections,
};

export const createServices = (backend: Backend, sessions: Sessions): Service[] => [
  createDocumentCalls(backend),
  createAccounts(backend, sessions),
  createFeedback(backend),
  createBackup(backend),
  createAnalytics(backend),
  createReminders(backend),
  createOnlineGames(backend),
  createDaily(backend),
];
