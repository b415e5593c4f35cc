import { blockNames, readBlock, restoreBlocks } from './blocks';
import type { Database, ObjectDatabase } from './database';
import { DatabaseError } from './errors';
import { Saver } from './saver';
import type { Storage } from './storage';

export interface PersistenceOptions {
  /** Changes the data of an older version. It runs in one write: if it throws, the stored data stays as it was. */
  upgrade?(from: number, database: Database): void;
  /** Called when saving fails or stored data is damaged. Saving is tried again every second. */
  onError?(error: unknown): void;
}

const VERSION = 'schemaVersion';

/**
 * Loads the stored data, upgrades it and stores every change from then on. Newer versions only add tables and fields,
 * so their data can be read too.
 */
export async function persist(
  database: ObjectDatabase,
  storage: Storage,
  { upgrade, onError = () => {} }: PersistenceOptions,
): Promise<void> {
  const { schemaVersion } = database;
  const entries = await storage.load();
  const version = entries.get(VERSION);
  const isPossible = version === undefined || (Number.isInteger(version) && Number(version) > 0);
  const stored = isPossible ? Number(version ?? schemaVersion) : schemaVersion;

  const damaged = restoreBlocks(database, entries);
  if (!isPossible) damaged.push(VERSION);
  if (damaged.length > 0)
    onError(new DatabaseError('damaged', `Some stored data can't be read: ${damaged.join(', ')}.`));

  const before = blockNames(database);
  if (stored < schemaVersion && upgrade) {
    try {
      database.write(() => upgrade(stored, database));
    } catch (error) {
      throw new DatabaseError('upgradeFailed', "The stored data can't be brought to this version.", error);
    }
  }
  const after = blockNames(database);
  const deleted = [...before].filter((name) => !after.has(name));

  // Keeps copies of damaged entries. Otherwise the next save would replace them by the part that could be read.
  const originals = new Map([...damaged, ...deleted].map((name) => [`damaged/${name}`, entries.get(name)]));
  const state = {
    names: () => [VERSION, ...blockNames(database)],
    contentOf: (name: string) =>
      name === VERSION ? schemaVersion : (originals.get(name) ?? readBlock(database, name)),
  };
  database.saver = new Saver(storage, state, onError);
  if (version !== schemaVersion || originals.size > 0)
    database.saver.add([VERSION, ...damaged, ...originals.keys()]);
}
