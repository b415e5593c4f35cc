import { comparable } from './fields';
import { OrderedRecords } from './orderedRecords';
import { rowOf } from './record';

const none: readonly never[] = Object.freeze([]);

/** Finds records by the values of some columns without going through the whole table. */
export class RecordIndex<R extends object> {
  private readonly groups = new Map<unknown, OrderedRecords<R>>();

  constructor(
    readonly columns: readonly number[],
    records: readonly R[],
  ) {
    for (const record of records) this.add(record);
  }

  /** `values` are in the order of the columns, converted by `comparable`. */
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
    // A record with a list of links is found by each of them.
    return values.length === 1 && Array.isArray(values[0])
      ? new Set(values[0])
      : [groupKey(values.map(comparable))];
  }
}

/** A single value is its own key. Several are joined to an unambiguous text. */
function groupKey(values: readonly unknown[]): unknown {
  if (values.length === 1) return values[0];
  let key = '';
  for (const value of values) {
    const part = String(value);
    key += value === null ? '-' : `${part.length}:${part}`;
  }
  return key;
}
