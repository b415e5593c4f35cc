import { type Database, ObjectDatabase } from './database';
import type { DataClass, DataRecord } from './dataClass';
import { unpack } from './packing';
import { type PersistenceOptions, persist } from './persistence';
import type { Storage } from './storage';

export { accept } from './accept';
export type { Collection } from './collection';
export type { Database } from './database';
export { type DataClass, type DataRecord, dataClass } from './dataClass';
export { DatabaseError } from './errors';
export { bool, date, float, floats, int, inverse, link, links, text, texts } from './fields';
export { pack } from './packing';
export { indexedDb, listDatabases, renameDatabase, type Storage } from './storage';
export { useLive } from './useLive';

export interface Options extends PersistenceOptions {
  readonly classes: readonly DataClass<DataRecord>[];
  readonly schemaVersion: number;
  /** None: the data lives only in memory, for tests and builders. */
  readonly storage?: Storage;
  /** Instead: what `pack` wrote. It can't be changed. */
  readonly file?: ArrayBuffer;
}

/** Only opening takes time: from then on everything but storing is done at once. */
export async function openDatabase({
  classes,
  schemaVersion,
  storage,
  file,
  ...options
}: Options): Promise<Database> {
  const database = new ObjectDatabase(classes, schemaVersion);
  if (file) unpack(database, file);
  try {
    if (storage) await persist(database, storage, options);
  } catch (error) {
    await storage?.close();
    throw error;
  }
  return database;
}
