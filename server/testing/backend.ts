import WebSocket from 'ws';
import type { MethodName, MethodParams, MethodReply } from '../../shared/api';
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
import { readSettings } from '../settings';
import { startServer } from '../start';
import { createDatabase, testServer } from './database';

// Players hear soon that a call gets no answer. Tests wait for a busy machine.
const { timeout } = AbortSignal;
AbortSignal.timeout = (ms) => timeout.call(AbortSignal, 20 * ms);

/** The app's own client, with nothing stored; options give it a past. */
export const makeDevice = (address: string, options: Partial<Parameters<typeof createCloud>[0]> = {}) =>
  createCloud({ address: () => address, Socket: WebSocket as unknown as SocketClass, ...options });

/** A whole back end with nothing in it, on a port of its own. A given DATABASE_URL makes it one of several. */
export async function startBackend(env: Record<string, string> = {}) {
  const own = testServer && !env.DATABASE_URL ? await createDatabase(testServer) : null;
  const settings = {
    PORT: '0',
    DATA_FOLDER: ':memory:',
    APP_FOLDER: 'packaged',
    DATABASE_URL: own?.url,
    ...env,
  };
  const server = await startServer(readSettings(settings));
  const { database, presence } = await server.opened;
  const address = `http://localhost:${server.port}/api`;
  return {
    database,
    presence,
    address,
    databaseUrl: settings.DATABASE_URL,
    /** The app's own client, as on a device of its own. */
    device: () => makeDevice(address),
    async stop() {
      await server.stop();
      await own?.drop();
    },
  };
}

export { memoryEntries } from '../../src/platform/entries';

export type Device = ReturnType<typeof makeDevice>;

let players = 0;

export const PASSWORD = 'correct horse';
export const newAddress = () => `player${++players}@example.org`;

/** A method behind "onlineAPICallable". */
export async function callMethod<N extends MethodName>(
  device: Device,
  method: N,
  params: MethodParams<N>,
): Promise<MethodReply<N>> {
  const request = { method, params, language: 'en', appVersion: '7.0.0' };
  return (await device.call('onlineAPICallable', request)).data as MethodReply<N>;
}

/** A device with a new player, who has a user document. */
export async function signUp(device: Device, displayName: string, email = newAddress()): Promise<string> {
  const { uid } = await device.auth.createAccount(email, PASSWORD);
  await callMethod(device, 'create_user', { displayName });
  return uid;
}

/** A game of a player that nobody else has joined yet. */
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

/** Ms. */
const PATIENCE = 100_000;

/** Waits until a check passes. It gives up a little before the whole test does, to say what was missing. */
export async function until<T>(
  check: () => T | null | undefined | false | Promise<T | null | undefined | false>,
): Promise<T> {
  // Tests may stop the clock, but not this one.
  for (const end = performance.now() + PATIENCE; ; ) {
    const result = await check();
    if (result) return result;
    if (performance.now() > end) throw new Error(`Still waiting: ${check}`);
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}
