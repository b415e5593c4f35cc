import WebSocket from 'ws';
import { userPath } from '../../shared/records/accounts';
import {
  liveGamePath,
  type OnlineGame,
  type OnlineGameUser,
  onlineGamePath,
} from '../../shared/records/online';
import { field, serverTime } from '../../shared/rules/changes';
import { makeGame, makeUser } from '../../shared/testing/online';
import type { SocketClass } from '../../src/platform/cloud/Connection';
import { createCloud } from '../../src/platform/cloud/cloud';
import { Documents } from '../../src/platform/cloud/Documents';
import { Turns } from '../gate';
import { readSettings } from '../settings';
import { startServer } from '../start';
import { createDatabase, testServer } from './database';

// The app gives up on a call after some seconds, and so does the server. On a busy machine tests need more patience.
const { timeout } = AbortSignal;
AbortSignal.timeout = (ms) => timeout.call(AbortSignal, 20 * ms);
Turns.patience *= 20;
Documents.patience *= 20;

/** The app's own client, without stored data unless the options bring some. */
export const makeDevice = (address: string, options: Partial<Parameters<typeof createCloud>[0]> = {}) =>
  createCloud({ address: () => address, Socket: WebSocket as unknown as SocketClass, ...options });

/** Starts an empty back end on a free port. With DATABASE_URL several can share a database. */
export async function startBackend(env: Record<string, string> = {}) {
  const own = testServer && !env.DATABASE_URL ? await createDatabase(testServer) : null;
  const settings = {
    PORT: '0',
    DATA_FOLDER: ':memory:',
    APP_FOLDER: 'packaged',
    // Otherwise the server closes idle connections after five seconds. If the process stands still for so long, the next
    // call would be sent on one that closes.
    TRUSTED_PROXIES: '1',
    DATABASE_URL: own?.url,
    ...env,
  };
  const server = await startServer(readSettings(settings));
  const { database, documents, presence } = await server.opened;
  const address = `http://localhost:${server.port}/api`;
  return {
    database,
    documents,
    presence,
    address,
    databaseUrl: settings.DATABASE_URL,
    /** The app's own client, as on another device. */
    device: () => makeDevice(address),
    async stop() {
      await server.stop();
      await own?.drop();
    },
  };
}

export { memoryEntries } from '../../src/platform/entries';
export { Documents };

export type Device = ReturnType<typeof makeDevice>;

let players = 0;

export const PASSWORD = 'correct horse';
export const newAddress = () => `player${++players}@example.org`;

/** Signs up a new player on a device. */
export async function signUp(device: Device, displayName: string, email = newAddress()): Promise<string> {
  const { uid } = await device.auth.createAccount(email, PASSWORD);
  await device.call('create_user', { displayName });
  return uid;
}

/** Creates a game that only its host is in. */
export async function createGame(
  device: Device,
  code: string,
  type: OnlineGame['type'] = 'rounds',
  host: Partial<OnlineGameUser> = {},
): Promise<void> {
  const uid = device.auth.currentUser?.uid ?? '';
  const account = await device.documents.get(userPath(uid));
  const { username, displayName } = account ?? {};
  const user = makeUser(uid, { role: 'server', username, displayName, ...host });
  if (type === 'live')
    await device.documents.set(liveGamePath(code), { serverUserId: uid, updated: serverTime });
  await device.documents.write((batch) =>
    batch
      .set(onlineGamePath(code), makeGame({ type, serverUserId: uid, numUsers: 1, users: { [uid]: user } }))
      .update(userPath(uid), { [field('games', code)]: true }),
  );
}

/** How long `until` waits, ms. */
const PATIENCE = 100_000;

/**
 * Waits until a check passes. It gives up shortly before the test's own time limit, so that the error says what was
 * missing.
 */
export async function until<T>(
  check: () => T | null | undefined | false | Promise<T | null | undefined | false>,
): Promise<T> {
  // Tests may stop the clock of `Date`, but not this one.
  for (const end = performance.now() + PATIENCE; ; ) {
    const result = await check();
    if (result) return result;
    if (performance.now() > end) throw new Error(`Still waiting: ${check}`);
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}
