import { getHeapStatistics } from 'node:v8';
import { Limits } from './accounts/limits';
import { Sessions } from './accounts/sessions';
import { createCalls } from './calls';
import { type Database, openDatabase } from './database/database';
import { isDue } from './database/jobs';
import { Documents } from './documents/documents';
import { toLog } from './errors';
import { Room, Turns } from './gate';
import { Presence } from './presence';
import { reportRefusals } from './refusals';
import { Push } from './reminders/push';
import type { Pages } from './service';
import { collections, createServices } from './services';
import type { Settings } from './settings';

const MINUTE = 60_000;
/** How often a check of the health stores something at most, ms. */
const HEALTH_PACE = 10_000;

export interface OpenBackend {
  calls: Pages;
  database: Database;
  documents: Documents;
  sessions: Sessions;
  presence: Presence;
  limits: Limits;
  turns: Turns;
  room: Room;
  close(): Promise<void>;
}

/** Opens the database and starts all services. */
export async function openBackend(settings: Settings): Promise<OpenBackend> {
  const database = await openDatabase({
    url: settings.databaseUrl,
    lines: settings.databaseLines,
    folder: settings.dataFolder,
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
    turns.fade();
    if (!(await isDue(database, 'tidying up', 60 * MINUTE).catch(() => false))) return;
    for (const work of [() => limits.tidy(), ...services.map((service) => service.hourly)])
      await work?.().catch((error) => console.error('tidying up failed:', toLog(error)));
  };
  // Every process asks each minute whether the hourly work is due, because the one that did it last may be gone.
  const timer = setInterval(tidyUp, MINUTE);

  const turns = new Turns({ all: 1000, network: 100, player: 25 });
  const room = new Room(getHeapStatistics().heap_size_limit / 5);
  const calls = createCalls(handlers, services, { sessions, turns, room }, settings.trustedProxies);
  const refusals = reportRefusals();
  const toMegabytes = (bytes: number) => Math.round(bytes / 1_000_000);
  // Used by whatever monitors the process. Everybody can read it.
  calls.get('/health', async (c) => {
    const mayStore = await isDue(database, 'health', HEALTH_PACE).then(
      () => true,
      () => false,
    );
    if (!mayStore) await database.query('select 1');
    const held = `${toMegabytes(room.bytes)} of ${toMegabytes(room.most)} MB`;
    return c.text(
      `${mayStore ? 'ok' : 'Nothing can be stored: is the disk full?'}
${presence.count} connected devices, ${held} for what callers send and receive.
${refusals.last}`,
    );
  });

  return {
    calls,
    database,
    documents,
    sessions,
    presence,
    limits,
    turns,
    room,
    async close() {
      clearInterval(timer);
      refusals.stop();
      await Promise.all(services.map(({ stop }) => stop?.()));
      documents.stop();
      await database.close();
    },
  };
}
