import { Limits } from './accounts/limits';
import { Sessions } from './accounts/sessions';
import { createCalls } from './calls';
import { type Database, openDatabase } from './database/database';
import { isDue } from './database/jobs';
import { Documents } from './documents/documents';
import { toLog } from './errors';
import { Presence } from './presence';
import { Push } from './reminders/push';
import { Senders } from './senders';
import type { Pages } from './service';
import { collections, createServices } from './services';
import type { Settings } from './settings';

const MINUTE = 60_000;

export interface OpenBackend {
  calls: Pages;
  database: Database;
  documents: Documents;
  sessions: Sessions;
  presence: Presence;
  limits: Limits;
  senders: Senders;
  close(): Promise<void>;
}

/** Opens the database and starts all services. */
export async function openBackend(settings: Settings): Promise<OpenBackend> {
  const database = await openDatabase({
    url: settings.databaseUrl,
    lines: settings.databaseLines,
    folder: settings.dataFolder === ':memory:' ? undefined : settings.dataFolder,
  });
  const documents = new Documents(database, collections);
  const sessions = new Sessions(database);
  const limits = new Limits(database);
  const presence = new Presence(database.bus);
  const push = new Push(database, settings);
  const { services, handlers } = createServices(
    { settings, database, documents, limits, push, presence, erasers: [] },
    sessions,
  );

  const tidyUp = async () => {
    if (!(await isDue(database, 'tidying up', 60 * MINUTE).catch(() => false))) return;
    for (const work of [() => limits.tidy(), ...services.map((service) => service.hourly)])
      await work?.().catch((error) => console.error('tidying up failed:', toLog(error)));
  };
  // Every process asks each minute whether the hourly work is due, because the one that did it last may be gone.
  const timer = setInterval(tidyUp, MINUTE);

  const senders = new Senders();
  const calls = createCalls(handlers, services, sessions, senders, settings.trustedProxies);
  // Used by whatever monitors the process.
  calls.get('/health', async (c) => {
    await database.query('select 1');
    return c.text('ok');
  });

  return {
    calls,
    database,
    documents,
    sessions,
    presence,
    limits,
    senders,
    async close() {
      clearInterval(timer);
      await Promise.all(services.map(({ stop }) => stop?.()));
      documents.stop();
      await database.close();
    },
  };
}
