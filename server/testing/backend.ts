import WebSocket from 'ws';
import type { SocketClass } from '../../src/platform/cloud/Connection';
import { createCloud } from '../../src/platform/cloud/cloud';
import { readSettings } from '../settings';
import { startServer } from '../start';

/** A whole back end with nothing in it, on a port of its own. */
export async function startBackend(env: Record<string, string> = {}) {
  const server = await startServer(readSettings({ PORT: '0', DATA_FOLDER: ':memory:', ...env }));
  const address = () => `http://localhost:${server.port}/api`;
  return {
    ...server,
    /** The app's own client, as on a device of its own. */
    device: () => createCloud({ address, Socket: WebSocket as unknown as SocketClass }),
  };
}

export type Device = ReturnType<Awaited<ReturnType<typeof startBackend>>['device']>;

let players = 0;

/** A device with a new player, who has a user document. */
export async function signUp(device: Device, displayName: string): Promise<string> {
  const { uid } = await device.auth.createAccount(`player${++players}@example.org`, 'correct horse');
  await device.call('onlineAPICallable', {
    method: 'create_user',
    params: { displayName },
    language: 'en',
    appVersion: '7.0.0',
  });
  return uid;
}

/** Waits until a check passes. */
export async function until<T>(check: () => T | null | undefined | false, ms = 5000): Promise<T> {
  for (const end = Date.now() + ms; ; ) {
    const result = check();
    if (result) return result;
    if (Date.now() > end) throw new Error(`Still waiting: ${check}`);
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}
