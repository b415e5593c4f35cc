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
  /** A packed file that was written for a later one isn't read. */
  readonly schemaVersion?: number;
  /** Without it the data is only in memory, as in tests and builds. */
  readonly storage?: Storage;
  /** A file written by `pack`, in place of a storage. It can't be changed. */
  readonly file?: ArrayBuffer;
}

/** Opens a database. After that all functions except storing finish at once. */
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
