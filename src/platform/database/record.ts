import type { DataRecord } from './dataClass';
import type { Table } from './table';

/** What the database stores with a record. */
export interface Row {
  readonly table: Table;
  /** The order of creation within the class. */
  readonly place: number;
  /** One value per column, or undefined when a packed value hasn't been read yet. */
  readonly values: unknown[];
  /** The tick of the last change. */
  changed: number;
  deleted: boolean;
}

const ROW = Symbol('row');

/** The base of all records. */
export class StoredRecord implements DataRecord {
  [ROW]: Row | null = null;

  get key(): string {
    const row = rowOf(this);
    return String(row.table.read(row, row.table.keyColumn));
  }

  get isValid(): boolean {
    return !rowOf(this).deleted;
  }

  toJSON(): Record<string, unknown> {
    const row = rowOf(this);
    return Object.fromEntries(
      row.table.columns.map(({ name }, column) => [name, toPlain(row.table.read(row, column))]),
    );
  }
}

export function rowOf(record: object): Row {
  const row = record instanceof StoredRecord ? record[ROW] : null;
  if (!row) throw new Error('Only a database makes records: use its create().');
  return row;
}

/** Connects a new instance of a data class with its row. */
export function giveRow(record: object, row: Row): void {
  if (record instanceof StoredRecord) record[ROW] = row;
}

let ticks = 0;

/** Changes are numbered, so that code can tell whether something has changed since it last looked. */
export function nextTick(): number {
  return ++ticks;
}

function toPlain(value: unknown): unknown {
  if (value instanceof StoredRecord) return value.key;
  if (value instanceof Float32Array) return [...value];
  return Array.isArray(value) ? value.map(toPlain) : value;
}
