import { blockNameOf } from './blocks';
import { type Collection, LiveCollection } from './collection';
import type { DataClass, DataRecord } from './dataClass';
import { toStored } from './fields';
import { Journal } from './journal';
import { Listeners } from './listeners';
import { nextTick, rowOf, StoredRecord } from './record';
import type { Saver } from './saver';
import { type Column, Table } from './table';

export interface Database {
  find<R extends DataRecord>(Class: DataClass<R>, key: string | null | undefined): R | null;
  all<R extends DataRecord>(Class: DataClass<R>): Collection<R>;
  /** Makes all changes or none. A write within another one belongs to it. */
  write<T>(change: () => T): T;
  /** With "update" an existing record with this key is changed. Undefined leaves a field as it is; null empties it. */
  create<R extends DataRecord>(Class: DataClass<R>, values: Partial<R>, existing?: 'update'): R;
  delete(what: DataRecord | Iterable<DataRecord> | null): void;
  /**
   * Calls `run` after changes of a record or a result, once for all changes of the same moment. Gives a function that
   * ends it.
   */
  listen<R extends DataRecord>(target: DataRecord | Collection<R>, run: () => void): () => void;
  /** Resolves when all changes are stored. */
  flush(): Promise<void>;
  close(): Promise<void>;
}

/** Holds all tables in memory. Every function finishes at once; only storing takes longer. */
export class ObjectDatabase implements Database {
  readonly tables: ReadonlyMap<string, Table>;
  /** Null for a database that isn't stored. */
  saver: Saver | null = null;
  /** The reason why nothing may be written, or null. */
  private refusal: string | null = null;
  private readonly journal = new Journal((records) => this.commit(records));
  private readonly listeners = new Listeners();
  /** Records that have changed since the listeners were last notified. */
  private readonly changed = new Set<object>();

  constructor(
    classes: readonly DataClass<DataRecord>[],
    readonly schemaVersion = 1,
  ) {
    this.tables = new Map(classes.map((Class) => [Class.schema.name, new Table(this, Class.schema, Class)]));
  }

  find<R extends DataRecord>(Class: DataClass<R>, key: string | null | undefined): R | null {
    return this.tableOf(Class).find(key);
  }

  all<R extends DataRecord>(Class: DataClass<R>): Collection<R> {
    return new LiveCollection(this.tableOf(Class));
  }

  write<T>(change: () => T): T {
    if (this.refusal) throw new Error(this.refusal);
    return this.journal.write(change);
  }

  create<R extends DataRecord>(Class: DataClass<R>, values: Partial<R>, existing?: 'update'): R {
    this.journal.requireWrite();
    const table = this.tableOf(Class);
    const given = Object.entries(values).filter(([, value]) => value !== undefined);
    const changes = given.map(([name, value]): [number, unknown] => {
      const column = table.columnOf(name);
      if (column < 0) throw new TypeError(`${table.schema.name} stores no field "${name}".`);
      return [column, this.toStored(table, column, value)];
    });
    const key = changes.find(([column]) => column === table.keyColumn)?.[1];
    if (!key) throw new TypeError(`A new ${table.schema.name} needs its ${table.schema.primaryKey}.`);

    const known = table.find(key);
    if (known && existing !== 'update') throw new Error(`There is already a ${table.schema.name} "${key}".`);
    if (known) {
      for (const [column, value] of changes) this.replace(table, known, column, value);
      return known;
    }
    const row = table.columns.map((column) => column.initial);
    for (const [column, value] of changes) row[column] = value;
    const record = table.insert(row);
    this.journal.add(record, () => table.detach(record));
    return record;
  }

  delete(what: DataRecord | Iterable<DataRecord> | null): void {
    this.journal.requireWrite();
    if (what === null) return;
    for (const record of Symbol.iterator in what ? [...what] : [what]) {
      const row = rowOf(record);
      if (row.deleted) continue;
      this.unlink(record);
      const { changed } = row;
      row.table.detach(record);
      this.journal.add(record, () => row.table.attach(record, changed));
    }
  }

  listen<R extends DataRecord>(target: DataRecord | Collection<R>, run: () => void): () => void {
    return this.listeners.add(target, run);
  }

  async flush(): Promise<void> {
    await this.saver?.flush();
  }

  async close(): Promise<void> {
    this.refuseWrites('The database is closed.');
    await this.saver?.close();
  }

  /** From now on every write fails with this reason. */
  refuseWrites(reason: string): void {
    this.refusal = reason;
  }

  /** Called when a value is assigned to a record's property. */
  change(record: object, column: number, value: unknown): void {
    this.journal.requireWrite();
    const { table, deleted } = rowOf(record);
    if (deleted) throw new Error(`This ${table.schema.name} is deleted.`);
    this.replace(table, record, column, this.toStored(table, column, value));
  }

  /** The records of a class that link to this one. */
  linkedFrom(record: object, target: string, through: string): readonly object[] {
    const table = this.tableNamed(target);
    return table.index([table.columnOf(through)]).find([record]);
  }

  private replace(table: Table, record: object, column: number, value: unknown): void {
    const row = rowOf(record);
    const old = table.read(row, column);
    if (isSame(old, value)) return;
    if (column === table.keyColumn) throw new Error(`The key of a ${table.schema.name} never changes.`);
    const { changed } = row;
    table.replace(record, column, value, nextTick());
    this.journal.add(record, () => table.replace(record, column, old, changed));
  }

  private toStored(table: Table, column: number, value: unknown): unknown {
    const field = table.columns[column];
    const stored = field.target ? this.toLinks(field, value) : toStored(field, value);
    if (stored === undefined) {
      throw new TypeError(`${table.schema.name}.${field.name} can't hold ${JSON.stringify(value)}.`);
    }
    return stored;
  }

  private toLinks(field: Column, value: unknown): unknown {
    if (value === null) return field.initial;
    const table = this.tableNamed(field.target ?? '');
    const fits = (record: unknown) =>
      record instanceof StoredRecord && record.isValid && rowOf(record).table === table;
    if (field.kind === 'link') return fits(value) ? value : undefined;
    return Array.isArray(value) && value.every(fits) ? Object.freeze([...value]) : undefined;
  }

  /** Removes all links to a record that is being deleted. */
  private unlink(record: object): void {
    const { table: target } = rowOf(record);
    for (const table of this.tables.values()) {
      table.columns.forEach((field, column) => {
        if (field.target !== target.schema.name) return;
        for (const holder of table.index([column]).find([record])) {
          const links = table.read(rowOf(holder), column);
          const left = Array.isArray(links) ? Object.freeze(links.filter((each) => each !== record)) : null;
          this.replace(table, holder, column, left);
        }
      });
    }
  }

  private tableOf<R>(Class: DataClass<R>): Table<R & object> {
    // The table was created for this class, so it contains such records.
    return this.tableNamed(Class.schema.name) as Table<R & object>;
  }

  tableNamed(name: string): Table {
    const table = this.tables.get(name);
    if (!table) throw new Error(`The database was opened without the class ${name}.`);
    return table;
  }

  private commit(records: Iterable<object>): void {
    if (this.changed.size === 0) queueMicrotask(() => this.endTurn());
    for (const record of records) this.changed.add(record);
  }

  private endTurn(): void {
    this.saver?.add(new Set(Array.from(this.changed, blockNameOf)));
    this.changed.clear();
    this.listeners.notify();
  }
}

function isSame(a: unknown, b: unknown): boolean {
  return a === b || (a instanceof Date && b instanceof Date && a.getTime() === b.getTime());
}
