import { type Database, ObjectDatabase } from './database';
import type { DataClass, DataRecord } from './dataClass';
import { type PersistenceOptions, persist } from './persistence';
import type { Storage } from './storage';

export { accept } from './accept';
export type { Collection, Order } from './collection';
export type { Conditions, Test } from './conditions';
export type { Database } from './database';
export { type DataClass, type DataRecord, dataClass } from './dataClass';
export { DatabaseError } from './errors';
export { bool, date, float, floats, int, inverse, link, links, text, texts } from './fields';
export { indexedDb, type Storage, setAside } from './storage';
export { useLive } from './useLive';

export interface Options extends PersistenceOptions {
  readonly classes: readonly DataClass<DataRecord>[];
  /** None: the data lives only in memory, for tests and builders. */
  readonly storage?: Storage;
}

/** Only opening takes time: from then on everything but storing is done at once. */
export async function openDatabase({ classes, storage, ...options }: Options): Promise<Database> {
  const database = new ObjectDatabase(classes);
  try {
    if (storage) await persist(database, storage, options);
  } catch (error) {
    await storage?.close();
    throw error;
  }
  return database;
}
