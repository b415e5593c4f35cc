import { dataPrefix } from './device';
import { Logger } from './logger';

/** Texts stored by keys. */
export type Entries = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

/** Opens the browser's storage. If the browser blocks it, the texts are only kept in memory. */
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

/** Reads an entry as JSON. Gives null when it is missing or damaged. */
export function readEntry<T>(entries: Entries, key: string): T | null {
  try {
    return JSON.parse(entries.getItem(key) ?? 'null');
  } catch (error) {
    Logger.warn('[STORAGE] readEntry', key, error);
    return null;
  }
}

/** Null removes the entry. When the storage is full, the entry is only missing at the next start. */
export function writeEntry(entries: Entries, key: string, value: unknown): void {
  try {
    if (value === null) entries.removeItem(key);
    else entries.setItem(key, JSON.stringify(value));
  } catch (error) {
    Logger.warn('[STORAGE] writeEntry', key, error);
  }
}

/** Gives null when the browser refuses access, or has no space although nothing is stored. */
function openBrowserStorage(): Storage | null {
  try {
    const storage = globalThis.localStorage;
    // A full storage can still be read.
    if (storage.length === 0) {
      storage.setItem('probe', '');
      storage.removeItem('probe');
    }
    return storage;
  } catch {
    return null;
  }
}
