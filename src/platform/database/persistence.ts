import { blockNames, readBlock, restoreBlocks } from './blocks';
import type { ObjectDatabase } from './database';
import { DatabaseError } from './errors';
import { Saver } from './saver';
import type { Storage } from './storage';

export interface PersistenceOptions {
  /** Called when saving fails or stored data is damaged. Saving is tried again every second. */
  onError?(error: unknown): void;
}

/**
 * Loads the stored data and stores every change from then on. New versions of the app only add tables and fields, so
 * all versions can read the data of all others.
 */
export async function persist(
  database: ObjectDatabase,
  storage: Storage,
  { onError = () => {} }: PersistenceOptions,
): Promise<void> {
  const entries = await storage.load();
  const damaged = restoreBlocks(database, entries);
  // Keeps copies of damaged entries, since the next save replaces them by the part that could be read.
  const copies = new Map(damaged.map((name) => [findFreeName(name, entries), entries.get(name)]));
  database.saver = new Saver(
    storage,
    {
      names: () => blockNames(database),
      contentOf: (name) => copies.get(name) ?? readBlock(database, name),
    },
    onError,
  );
  if (damaged.length === 0) return;
  onError(new DatabaseError('damaged', `Some stored data can't be read: ${damaged.join(', ')}.`));
  database.saver.add([...damaged, ...copies.keys()]);
}

/** A name for the copy of a damaged entry. Copies of earlier damages stay. */
function findFreeName(name: string, entries: ReadonlyMap<string, unknown>): string {
  for (let number = 1; ; number++) {
    const copy = `damaged ${number}/${name}`;
    if (!entries.has(copy)) return copy;
  }
}
