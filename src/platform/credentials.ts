import { type DBSchema, openDB } from 'idb';
import { dataPrefix } from './device';

export interface Credential {
  username: string;
  password: string;
}

interface Schema extends DBSchema {
  keys: { key: string; value: CryptoKey };
  entries: { key: string; value: { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer } };
}

const KEY = 'key';
const ALGORITHM = 'AES-GCM';

/**
 * Stores one user name and password for each service name, encrypted. On a phone they survive deleting the app; in a
 * browser they are deleted with the page's other data. All functions throw when the store can't be used, so a missing
 * entry is really missing.
 */
export const credentialStore = {
  /** Null when there is no entry. */
  async get(service: string): Promise<Credential | null> {
    const database = await open();
    const entry = await database.get('entries', service);
    if (!entry) return null;
    const text = await crypto.subtle.decrypt({ name: ALGORITHM, iv: entry.iv }, await getKey(), entry.data);
    return JSON.parse(new TextDecoder().decode(text));
  },

  async set(service: string, { username, password }: Credential): Promise<void> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const text = new TextEncoder().encode(JSON.stringify({ username, password }));
    const data = await crypto.subtle.encrypt({ name: ALGORITHM, iv }, await getKey(), text);
    await (await open()).put('entries', { iv, data }, service);
  },

  async remove(service: string): Promise<void> {
    await (await open()).delete('entries', service);
  },

  /** Lists all service names with an entry. */
  async list(): Promise<string[]> {
    return (await open()).getAllKeys('entries');
  },
};

let opening: ReturnType<typeof openStore> | undefined;

function open(): ReturnType<typeof openStore> {
  opening ??= openStore().catch((error) => {
    opening = undefined;
    throw error;
  });
  return opening;
}

const openStore = () =>
  openDB<Schema>(`${dataPrefix}Credentials`, 1, {
    upgrade(database) {
      database.createObjectStore('keys');
      database.createObjectStore('entries');
    },
    terminated() {
      opening = undefined;
    },
  });

/** The key is created on this device. The browser encrypts with it but never reveals it. */
async function getKey(): Promise<CryptoKey> {
  const database = await open();
  const known = await database.get('keys', KEY);
  if (known) return known;
  const fresh = await crypto.subtle.generateKey({ name: ALGORITHM, length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // Another window may have created a key at the same moment. The first one counts.
  const transaction = database.transaction('keys', 'readwrite');
  const key = (await transaction.store.get(KEY)) ?? fresh;
  await transaction.store.put(key, KEY);
  await transaction.done;
  return key;
}
