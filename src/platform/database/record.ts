import type { DataRecord } from './dataClass';
import type { Table } from './table';

/** What the database keeps of a record. */
export interface Row {
  readonly table: Table;
  /** Grows with every new record of the class and gives the order. */
  readonly place: number;
  /** One per column of the table. Undefined where a packed value hasn't been read yet. */
  readonly values: unknown[];
  /** The tick of the last change. */
  changed: number;
  deleted: boolean;
}

const ROW = Symbol('row');

/** What all records have in common. */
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

/** Makes a new instance of a data class a record of the database. */
export function giveRow(record: object, row: Row): void {
  if (record instanceof StoredRecord) record[ROW] = row;
}

let ticks = 0;

/** Changes are counted, so that everybody can tell whether he has seen the last one. */
export function nextTick(): number {
  return ++ticks;
}

function toPlain(value: unknown): unknown {
  if (value instanceof StoredRecord) return value.key;
  if (value instanceof Float32Array) return [...value];
  return Array.isArray(value) ? value.map(toPlain) : value;
}
