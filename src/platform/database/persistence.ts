import { blockNames, readBlock, restoreBlocks } from './blocks';
import type { Database, ObjectDatabase } from './database';
import { DatabaseError } from './errors';
import { Saver } from './saver';
import type { Storage } from './storage';

export interface PersistenceOptions {
  /** One write: if it throws, the stored data stays as it was. */
  upgrade?(from: number, database: Database): void;
  /** A save failed, or something stored was damaged. Saves are tried again each second. */
  onError?(error: unknown): void;
}

const VERSION = 'schemaVersion';

/** Loads what is stored, brings it to the present version and stores every change from then on. */
export async function persist(
  database: ObjectDatabase,
  storage: Storage,
  { upgrade, onError = () => {} }: PersistenceOptions,
): Promise<void> {
  const { schemaVersion } = database;
  const entries = await storage.load();
  const stored = Number(entries.get(VERSION) ?? schemaVersion);
  if (stored > schemaVersion) {
    throw new DatabaseError('newerVersion', 'The data was written by a newer version of the app.');
  }

  const damaged = restoreBlocks(database, entries);
  if (damaged.length > 0) {
    // The originals are kept: from the next save on these entries hold only what could be read.
    await storage.save(new Map(damaged.map((name) => [`damaged/${name}`, entries.get(name)])));
    onError(new DatabaseError('damaged', `Some stored data can't be read: ${damaged.join(', ')}.`));
  }

  if (stored < schemaVersion && upgrade) {
    try {
      database.write(() => upgrade(stored, database));
    } catch (error) {
      throw new DatabaseError('upgradeFailed', "The stored data can't be brought to this version.", error);
    }
  }

  const state = {
    names: () => [VERSION, ...blockNames(database)],
    contentOf: (name: string) => (name === VERSION ? schemaVersion : readBlock(database, name)),
  };
  database.saver = new Saver(storage, state, onError);
  if (entries.get(VERSION) !== schemaVersion || damaged.length > 0) database.saver.add([VERSION, ...damaged]);
}
