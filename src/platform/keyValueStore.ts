import { openEntries } from './entries';

/** Small texts that outlive the app, one entry a key. Calls take effect in their order. */
export interface KeyValueStore {
  /** Keys without an entry are missing from the answer. */
  readMany(keys: readonly string[]): Promise<Record<string, string>>;
  read(key: string): Promise<string | null>;
  write(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
}

const entries = openEntries();

/** The calls reach the browser before they return, so that a closing page loses nothing. */
export const keyValueStore: KeyValueStore = {
  async readMany(keys) {
    const found: Record<string, string> = {};
    for (const key of keys) {
      const text = entries.getItem(key);
      if (text !== null) found[key] = text;
    }
    return found;
  },
  read: async (key) => entries.getItem(key),
  write: async (key, text) => entries.setItem(key, text),
  remove: async (key) => entries.removeItem(key),
};
