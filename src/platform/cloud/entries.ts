import { Logger } from '../logger';

/** Small texts that last over restarts. */
export type Entries = Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

/** Null for a missing entry, and for one that something else has spoilt. */
export function readEntry<T>(entries: Entries, key: string): T | null {
  try {
    return JSON.parse(entries.getItem(key) ?? 'null');
  } catch (error) {
    Logger.warn('[CLOUD] readEntry', key, error);
    return null;
  }
}

/** A full storage costs only what would have been there at the next start. */
export function writeEntry(entries: Entries, key: string, value: unknown): void {
  try {
    if (value === null) entries.removeItem(key);
    else entries.setItem(key, JSON.stringify(value));
  } catch (error) {
    Logger.warn('[CLOUD] writeEntry', key, error);
  }
}
