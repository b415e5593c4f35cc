import { openEntries } from './entries';

/** Stores texts by keys, also for the next start. Calls take effect in their order. */
export interface KeyValueStore {
  /** The result doesn't contain keys without an entry. */
  readMany(keys: readonly string[]): Promise<Record<string, string>>;
  read(key: string): Promise<string | null>;
  write(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
}

const entries = openEntries();

/**
 * Stores in the browser before each call returns, so that nothing is lost when the page closes. But the browser may
 * take 40 s to write to the disk. Use `progressStore` for what players would miss after a crash.
 */
export const keyValueStore: KeyValueStore = {
  readMany: async (keys) => readEach(keys, (key) => entries.getItem(key)),
  read: async (key) => entries.getItem(key),
  write: async (key, text) => entries.setItem(key, text),
  remove: async (key) => entries.removeItem(key),
};

/** Texts in the database with the players' progress, which is written within milliseconds. Null deletes one. */
export interface ProgressTexts {
  find(key: string): string | null;
  save(key: string, text: string | null): void;
}

let progress: ProgressTexts | null = null;

/** Makes `progressStore` use the progress database. Until then it has no entries and stores none. */
export function keepProgressIn(texts: ProgressTexts): void {
  progress = texts;
}

/** Stores what players have earned or begun. */
export const progressStore: KeyValueStore = {
  readMany: async (keys) => readEach(keys, (key) => progress?.find(key) ?? null),
  read: async (key) => progress?.find(key) ?? null,
  write: async (key, text) => progress?.save(key, text),
  remove: async (key) => progress?.save(key, null),
};

function readEach(keys: readonly string[], read: (key: string) => string | null): Record<string, string> {
  const found: Record<string, string> = {};
  for (const key of keys) {
    const text = read(key);
    if (text !== null) found[key] = text;
  }
  return found;
}
