import type { Check } from './conditions';
import type { ObjectDatabase } from './database';
import type { Schema } from './dataClass';
import type { Field } from './fields';
import { OrderedRecords } from './orderedRecords';
import { giveRow, nextTick, type Row, rowOf } from './record';
import { RecordIndex } from './recordIndex';

export interface Column extends Field {
  readonly name: string;
}

/** All records of a class with their order and indexes. It doesn't check the changes that it gets. */
export class Table<R extends object = object> {
  readonly columns: readonly Column[];
  readonly keyColumn: number;
  /** The tick of the last change. */
  changed = nextTick();
  /** The declared indexes; those with the most fields come first. */
  private readonly declared: readonly { fields: readonly string[]; columns: readonly number[] }[];
  private nextPlace = 0;
  /** Reads a value from a packed file. */
  private unpack: ((column: number, place: number) => unknown) | null = null;
  private readonly ordered = new OrderedRecords<R>();
  private readonly byKey = new Map<unknown, R>();
  private readonly indexes = new Map<string, RecordIndex<R>>();

  constructor(
    readonly database: ObjectDatabase,
    readonly schema: Schema,
    private readonly Class: new () => R,
  ) {
    this.columns = Object.entries(schema.fields)
      .filter(([, field]) => field.kind !== 'inverse')
      .map(([name, field]) => ({ ...field, name }));
    this.declared = (schema.indexes ?? [])
      .map((fields) => ({ fields, columns: fields.map((field) => this.columnOf(field)) }))
      .sort((a, b) => b.fields.length - a.fields.length);
    this.keyColumn = this.columnOf(schema.primaryKey);
    const record = new Class();
    const hidden = this.columns.find((column) => Object.hasOwn(record, column.name));
    if (hidden) throw new Error(`${Class.name} declares its field "${hidden.name}" again, which hides it.`);
  }

  get records(): readonly R[] {
    return this.ordered.items;
  }

  /** The records from one place up to, but not including, another. */
  between(from: number, to: number): readonly R[] {
    return this.ordered.between(from, to);
  }

  /** Gives -1 for getters and inverse fields, which aren't stored. */
  columnOf(name: string): number {
    return this.columns.findIndex((column) => column.name === name);
  }

  find(key: unknown): R | null {
    return this.byKey.get(key) ?? null;
  }

  /** Gives an index, which is built at the first call and then kept up to date. */
  index(columns: readonly number[]): RecordIndex<R> {
    const id = columns.join();
    let index = this.indexes.get(id);
    if (!index) {
      index = new RecordIndex(columns, this.records);
      this.indexes.set(id, index);
    }
    return index;
  }

  /** The records that match all checks. It uses a key or an index when there is one. */
  select(checks: readonly Check<R>[]): readonly R[] {
    const byKey = equalityOf(checks, this.schema.primaryKey);
    if (byKey) {
      const record = this.find(byKey.equals);
      return record && checks.every((check) => check.passes(record)) ? [record] : [];
    }
    for (const { fields, columns } of this.declared) {
      const used = fields.map((field) => equalityOf(checks, field));
      if (used.includes(undefined)) continue;
      const found = this.index(columns).find(used.map((check) => check?.equals));
      return used.length === checks.length ? found : keepPassing(found, checks);
    }
    return checks.length === 0 ? this.records : keepPassing(this.records, checks);
  }

  read(row: Row, column: number): unknown {
    const value = row.values[column];
    if (value !== undefined || !this.unpack) return value;
    row.values[column] = this.unpack(column, row.place);
    return row.values[column];
  }

  valuesOf(column: number): unknown[] {
    return this.records.map((record) => this.read(rowOf(record), column));
  }

  /** Creates the records of a packed file. Only their keys are read at once. */
  fill(count: number, unpack: (column: number, place: number) => unknown): void {
    this.unpack = unpack;
    for (let place = 0; place < count; place++) {
      const values: unknown[] = [];
      values[this.keyColumn] = unpack(this.keyColumn, place);
      this.insert(values);
    }
  }

  /** Adds a new record at the end, or at its former place after a restart. */
  insert(values: unknown[], place = this.nextPlace): R {
    const record = new this.Class();
    giveRow(record, { table: this, place, values, changed: 0, deleted: false });
    this.nextPlace = Math.max(this.nextPlace, place + 1);
    this.attach(record, nextTick());
    return record;
  }

  /** Adds a record, or restores one that was removed. */
  attach(record: R, tick: number): void {
    const row = rowOf(record);
    row.deleted = false;
    this.ordered.add(record);
    this.byKey.set(row.values[this.keyColumn], record);
    for (const index of this.indexes.values()) index.add(record);
    this.mark(row, tick);
  }

  detach(record: R): void {
    const row = rowOf(record);
    this.ordered.remove(record);
    this.byKey.delete(row.values[this.keyColumn]);
    for (const index of this.indexes.values()) index.remove(record);
    row.deleted = true;
    this.mark(row, nextTick());
  }

  replace(record: R, column: number, value: unknown, tick: number): void {
    const row = rowOf(record);
    const indexes = [...this.indexes.values()].filter((index) => index.columns.includes(column));
    for (const index of indexes) index.remove(record);
    row.values[column] = value;
    for (const index of indexes) index.add(record);
    this.mark(row, tick);
  }

  /** An undone change restores the record's old tick. For the table it still counts as a change. */
  private mark(row: Row, tick: number): void {
    row.changed = tick;
    this.changed = nextTick();
  }
}

function equalityOf<R>(checks: readonly Check<R>[], field: string): Check<R> | undefined {
  return checks.find((check) => check.field === field && check.equals !== undefined);
}

function keepPassing<R>(records: readonly R[], checks: readonly Check<R>[]): readonly R[] {
  return records.filter((record) => checks.every((check) => check.passes(record)));
}
