import { type Check, type Conditions, comparableOf, compare, toChecks } from './conditions';
import { rowOf } from './record';
import type { Table } from './table';

/**
 * The records of a class that match some conditions, always up to date. A loop goes through the records that matched
 * when it began.
 */
export interface Collection<R> extends Iterable<R> {
  /** All conditions must hold. */
  where(conditions: Conditions<R>): Collection<R>;
  sorted(...by: Order<R>[]): Collection<R>;
  /** The same array until one of its records changes. */
  readonly items: readonly R[];
  readonly first: R | null;
  readonly length: number;
}

export type Order<R> = [field: keyof R, way?: 'up' | 'down'];

export class LiveCollection<R extends object> implements Collection<R> {
  private known: readonly R[] | null = null;
  private seen = 0;
  /**
   * Whether all conditions use stored fields. Results with getters or functions can't be kept, because those may depend
   * on anything.
   */
  private readonly onlyStored: boolean;

  constructor(
    readonly table: Table<R>,
    private readonly checks: readonly Check<R>[] = [],
    private readonly order: readonly Order<R>[] = [],
  ) {
    const names = [...checks.map((check) => check.field), ...order.map(([field]) => String(field))];
    this.onlyStored = names.every((name) => name !== undefined && table.columnOf(name) >= 0);
  }

  where(conditions: Conditions<R>): Collection<R> {
    return new LiveCollection(this.table, [...this.checks, ...toChecks(conditions)], this.order);
  }

  sorted(...by: Order<R>[]): Collection<R> {
    return new LiveCollection(this.table, this.checks, by);
  }

  get items(): readonly R[] {
    if (this.known && this.onlyStored && this.seen === this.table.changed) return this.known;
    const found = this.sort(this.table.select(this.checks));
    if (!this.known || !isUnchanged(this.known, found, this.seen)) this.known = found;
    this.seen = this.table.changed;
    return this.known;
  }

  get first(): R | null {
    return this.items[0] ?? null;
  }

  get length(): number {
    return this.items.length;
  }

  [Symbol.iterator](): Iterator<R> {
    return this.items[Symbol.iterator]();
  }

  private sort(records: readonly R[]): readonly R[] {
    if (this.order.length === 0) return records;
    return [...records].sort((a, b) => {
      for (const [field, way] of this.order) {
        const difference = compare(comparableOf(a, String(field)), comparableOf(b, String(field)));
        if (difference !== 0) return way === 'down' ? -difference : difference;
      }
      return 0;
    });
  }
}

/** Whether a result has the same records as before, and none has changed since the tick. */
export function isUnchanged(before: readonly object[], now: readonly object[], tick: number): boolean {
  return (
    before.length === now.length &&
    now.every((record, at) => record === before[at] && rowOf(record).changed <= tick)
  );
}
