import type { ObjectDatabase } from './database';
import { toStored } from './fields';
import { rowOf, StoredRecord } from './record';
import type { Column, Table } from './table';

/**
 * Several neighbouring records are stored in one entry, because single entries take thirty times as long to write.
 * Values are stored under the names of their fields, so that they can be read after the schema has changed.
 */
interface Block {
  places: number[];
  values: Record<string, unknown[]>;
}

const BLOCK_SIZE = 32;

/**
 * Values of fields that only a newer version knows. They are stored again with the record, so that they aren't lost.
 */
const unknownFields = new WeakMap<object, Record<string, unknown>>();

/** The name of the entry that contains a record. */
export function blockNameOf(record: object): string {
  const { table, place } = rowOf(record);
  return `${table.schema.name}/${Math.floor(place / BLOCK_SIZE)}`;
}

/** The names of all entries with records. */
export function blockNames(database: ObjectDatabase): Set<string> {
  return new Set(Array.from(database.tables.values(), ({ records }) => records.map(blockNameOf)).flat());
}

/** The content of an entry, or undefined when all its records have been deleted. */
export function readBlock(database: ObjectDatabase, name: string): Block | undefined {
  const { table, number } = findBlock(database, name);
  const records = table?.between(number * BLOCK_SIZE, (number + 1) * BLOCK_SIZE) ?? [];
  if (!table || records.length === 0) return undefined;
  const rows = records.map(rowOf);
  const values = table.columns.map((column, at): [string, unknown[]] => [
    column.name,
    rows.map((row) => (column.target ? keysOf(row.values[at]) : row.values[at])),
  ]);
  const unknown = records.map((record) => unknownFields.get(record));
  for (const name of new Set(unknown.flatMap((fields) => Object.keys(fields ?? {}))))
    values.push([name, unknown.map((fields) => fields?.[name])]);
  return { places: rows.map((row) => row.place), values: Object.fromEntries(values) };
}

/** Loads stored entries into an empty database. Gives the names of those that are damaged. */
export function restoreBlocks(database: ObjectDatabase, entries: ReadonlyMap<string, unknown>): string[] {
  const damaged: string[] = [];
  const found = [...entries].flatMap(([name, block]) => {
    const { table, number } = findBlock(database, name);
    return table ? [{ name, table, number, block }] : [];
  });
  for (const { name, table, block } of found.sort((a, b) => a.number - b.number)) {
    if (!isBlock(block) || !restoreBlock(table, block)) damaged.push(name);
  }
  for (const table of database.tables.values()) {
    table.columns.forEach((column, at) => {
      if (column.target) restoreLinks(database, table, column, at);
    });
  }
  return damaged;
}

function findBlock(database: ObjectDatabase, name: string) {
  const slash = name.lastIndexOf('/');
  return { table: database.tables.get(name.slice(0, slash)), number: Number(name.slice(slash + 1)) };
}

function isBlock(value: unknown): value is Block {
  if (typeof value !== 'object' || value === null || !('places' in value && 'values' in value)) return false;
  const { places, values } = value;
  return (
    Array.isArray(places) && places.every(Number.isInteger) && typeof values === 'object' && values !== null
  );
}

/** Gives false when something was damaged. A damaged value gets its default; a record without a key is dropped. */
function restoreBlock(table: Table, { places, values }: Block): boolean {
  let isWhole = true;
  const stored = table.columns.map((column) => values[column.name]);
  const unknown = Object.entries(values).filter(
    ([name, column]) => Array.isArray(column) && table.columnOf(name) < 0,
  );
  places.forEach((place, at) => {
    const row = table.columns.map((column, number) => {
      const given = stored[number]?.[at];
      const value = column.target ? given : toStored(column, given);
      if (value !== undefined) return value;
      // Records written by an older version lack newer fields. That is no damage.
      isWhole &&= given === undefined;
      return column.initial;
    });
    const key = row[table.keyColumn];
    if (!key || table.find(key)) {
      isWhole = false;
      return;
    }
    const record = table.insert(row, place);
    if (unknown.length > 0)
      unknownFields.set(record, Object.fromEntries(unknown.map(([name, each]) => [name, each[at]])));
  });
  return isWhole;
}

/** Links are stored as keys. They can only be resolved when all tables are loaded. */
function restoreLinks(database: ObjectDatabase, table: Table, column: Column, at: number): void {
  const target = database.tables.get(column.target ?? '');
  const find = (key: unknown) => target?.find(key) ?? null;
  for (const record of table.records) {
    const { values } = rowOf(record);
    const keys = values[at];
    values[at] = Array.isArray(keys)
      ? Object.freeze(keys.map(find).filter((linked) => linked !== null))
      : find(keys);
  }
}

function keysOf(linked: unknown): unknown {
  if (Array.isArray(linked)) return linked.map(keysOf);
  return linked instanceof StoredRecord ? linked.key : null;
}
