import { openEntries } from './entries';
import { Logger } from './logger';

/** Small texts that outlive the app, one entry a key. Calls take effect in their order. */
export interface KeyValueStore {
  /** Keys without an entry are missing from the answer. */
  readMany(keys: readonly string[]): Promise<Record<string, string>>;
  read(key: string): Promise<string | null>;
  write(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
}

const entries = openEntries();

/**
 * The calls reach the browser before they return, so that a closing page loses nothing. The browser may take 40 s to reach
 * the disk: what it would hurt to lose belongs into `progressStore`.
 */
export const keyValueStore: KeyValueStore = {
  readMany: async (keys) => readEach(keys, (key) => entries.getItem(key)),
  read: async (key) => entries.getItem(key),
  write: async (key, text) => entries.setItem(key, text),
  remove: async (key) => entries.removeItem(key),
};

/** Texts in the database with the players' progress, which has each change within milliseconds. */
export interface ProgressTexts {
  /** `takenOver` is what an older version had stored in the browser's own store when the entry was made from it. */
  find(key: string): { text: string; takenOver: string | null } | null;
  save(key: string, text: string, takenOver?: string): void;
}

/** At the end of each copy. Older versions, which know only the copies, read over it and never write it. */
const MARK = ' ';

let progress: ProgressTexts | null = null;

/** From now on `progressStore` keeps its entries there. Until then it reads their copies. */
export function keepProgressIn(texts: ProgressTexts): void {
  progress = texts;
}

/**
 * For what players earn or have begun. The browser's own store holds a copy, so that a start can read it early, and older
 * versions too. What one of those has written there is taken over when it is read.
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

/** A full store costs nothing but the copy. */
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
