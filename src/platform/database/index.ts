import { type Database, ObjectDatabase } from './database';
import type { DataClass, DataRecord } from './dataClass';

export { accept } from './accept';
export type { Collection, Order } from './collection';
export type { Conditions, Test } from './conditions';
export type { Database } from './database';
export { type DataClass, type DataRecord, dataClass } from './dataClass';
export { bool, date, float, floats, int, inverse, link, links, text, texts } from './fields';
export { useLive } from './useLive';

export interface Options {
  readonly classes: readonly DataClass<DataRecord>[];
  readonly schemaVersion: number;
}

export async function openDatabase(options: Options): Promise<Database> {
  return new ObjectDatabase(options.classes);
}
