import { dataPrefix } from './device';
import { Logger } from './logger';

/** Small texts by their keys. */
export type Entries = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

/** What lasts over restarts. Where the browser blocks its storage, memory stands in. */
export function openEntries(): Entries {
  const storage = openBrowserStorage();
  if (!storage) return memoryEntries();
  return {
    getItem: (key) => storage.getItem(dataPrefix + key),
    setItem: (key, text) => storage.setItem(dataPrefix + key, text),
    removeItem: (key) => storage.removeItem(dataPrefix + key),
  };
}

export function memoryEntries(): Entries {
  const texts = new Map<string, string>();
  return {
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, text) => void texts.set(key, text),
    removeItem: (key) => void texts.delete(key),
  };
}

/** What an entry holds as JSON; null for a missing one, and for one that something else has spoilt. */
export function readEntry<T>(entries: Entries, key: string): T | null {
  try {
    return JSON.parse(entries.getItem(key) ?? 'null');
  } catch (error) {
    Logger.warn('[STORAGE] readEntry', key, error);
    return null;
  }
}

/** Null removes the entry. A full storage costs only what would have been there at the next start. */
export function writeEntry(entries: Entries, key: string, value: unknown): void {
  try {
    if (value === null) entries.removeItem(key);
    else entries.setItem(key, JSON.stringify(value));
  } catch (error) {
    Logger.warn('[STORAGE] writeEntry', key, error);
  }
}

/** Nothing when the browser refuses access, or has no room at all although nothing is stored yet. */
function openBrowserStorage(): Storage | null {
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
