import { openEntries } from './entries';
import { Logger } from './logger';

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

/** Texts in the database with the players' progress, which is written within milliseconds. */
export interface ProgressTexts {
  /** `takenOver` is the text of an older version from which the entry was made. */
  find(key: string): { text: string; takenOver: string | null } | null;
  save(key: string, text: string, takenOver?: string): void;
}

/** Ends each copy. Older versions can read a text with it, but write texts without it. */
const MARK = ' ';

let progress: ProgressTexts | null = null;

/** Makes `progressStore` use the progress database. Before that it reads the copies. */
export function keepProgressIn(texts: ProgressTexts): void {
  progress = texts;
}

/**
 * Stores what players have earned or begun. The browser's storage holds a copy, which can be read early at the start,
 * and by older versions. What an older version has changed there is taken over.
 */
export const progressStore: KeyValueStore = {
  readMany: async (keys) => readEach(keys, readProgress),
  read: async (key) => readProgress(key),
  async write(key, text) {
    progress?.save(key, text);
    copy(() => entries.setItem(key, progress ? text + MARK : text));
  },
  async remove(key) {
    progress?.save(key, '');
    copy(() => entries.removeItem(key));
  },
};

function readProgress(key: string): string | null {
  const copied = entries.getItem(key);
  if (!progress) return copied;
  const known = progress.find(key);
  const isOld = copied === null || copied.endsWith(MARK) || copied === known?.takenOver;
  if (known && isOld) return known.text || null;
  if (copied === null) return null;
  progress.save(key, copied, copied);
  copy(() => entries.setItem(key, copied.trimEnd() + MARK));
  return copied;
}

/** When the storage is full only the copy is missing. */
function copy(write: () => void): void {
  try {
    write();
  } catch (error) {
    Logger.warn('[STORAGE] not copied', error);
  }
}

function readEach(keys: readonly string[], read: (key: string) => string | null): Record<string, string> {
  const found: Record<string, string> = {};
  for (const key of keys) {
    const text = read(key);
    if (text !== null) found[key] = text;
  }
  return found;
}
