import { dataPrefix } from './device';

/** Small texts that outlive the app, one entry a key. Calls take effect in their order. */
export interface KeyValueStore {
  /** Keys without an entry are missing from the answer. */
  readMany(keys: readonly string[]): Promise<Record<string, string>>;
  read(key: string): Promise<string | null>;
  write(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
}

/** The browser's storage, or memory where the browser blocks it. */
export const keyValueStore: KeyValueStore = createKeyValueStore(openBrowserStorage() ?? memory());

type Entries = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

function createKeyValueStore(entries: Entries): KeyValueStore {
  // The calls reach the browser before they return, so that a closing page loses nothing.
  return {
    async readMany(keys) {
      const found: Record<string, string> = {};
      for (const key of keys) {
        const text = entries.getItem(dataPrefix + key);
        if (text !== null) found[key] = text;
      }
      return found;
    },
    async read(key) {
      return entries.getItem(dataPrefix + key);
    },
    async write(key, text) {
      entries.setItem(dataPrefix + key, text);
    },
    async remove(key) {
      entries.removeItem(dataPrefix + key);
    },
  };
}

/** Nothing when the browser refuses access, or has no room at all although nothing is stored yet. */
export function openBrowserStorage(): Storage | null {
  try {
    const storage = globalThis.localStorage;
    // A full storage still has its entries to read.
    if (storage.length === 0) {
      storage.setItem('probe', '');
      storage.removeItem('probe');
    }
    return storage;
  } catch {
    return null;
  }
}

function memory(): Entries {
  const texts = new Map<string, string>();
  return {
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, text) => void texts.set(key, text),
    removeItem: (key) => void texts.delete(key),
  };
}
