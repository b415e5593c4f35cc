import { comparable } from './fields';
import { OrderedRecords } from './orderedRecords';
import { rowOf } from './record';

const none: readonly never[] = Object.freeze([]);

/** Finds the records with given values in some columns without walking the table. */
export class RecordIndex<R extends object> {
  private readonly groups = new Map<unknown, OrderedRecords<R>>();

  constructor(
    readonly columns: readonly number[],
    records: readonly R[],
  ) {
    for (const record of records) this.add(record);
  }

  /** The values in the order of the columns, as `comparable` gives them. */
  find(values: readonly unknown[]): readonly R[] {
    return this.groups.get(groupKey(values))?.items ?? none;
  }

  add(record: R): void {
    for (const key of this.keysOf(record)) {
      const group = this.groups.get(key);
      if (group) group.add(record);
      else {
        const first = new OrderedRecords<R>();
        first.add(record);
        this.groups.set(key, first);
      }
    }
  }

  remove(record: R): void {
    for (const key of this.keysOf(record)) {
      const group = this.groups.get(key);
      group?.remove(record);
      if (group?.isEmpty) this.groups.delete(key);
    }
  }

  private keysOf(record: R): Iterable<unknown> {
    const row = rowOf(record);
    const values = this.columns.map((column) => row.table.read(row, column));
    // A list of links: the record is found under each of them.
    return values.length === 1 && Array.isArray(values[0])
      ? new Set(values[0])
      : [groupKey(values.map(comparable))];
  }
}

/** One value stands for itself; several become a text in which none can run into the next. */
function groupKey(values: readonly unknown[]): unknown {
  if (values.length === 1) return values[0];
  let key = '';
  for (const value of values) {
    const part = String(value);
    key += value === null ? '-' : `${part.length}:${part}`;
  }
  return key;
}
