import { comparable } from './fields';

/** A value, or several tests that all have to be true. A missing value counts as null. */
type Test<T> = T | { in?: readonly T[]; not?: T; gt?: T; gte?: T; lt?: T; lte?: T };
export type Conditions<R> = { [K in keyof R]?: Test<R[K]> } | ((record: R) => boolean);

export interface Check<R> {
  /** Undefined when the check is a function. */
  readonly field?: string;
  /** The wanted value of a test for equality. An index can find it. */
  readonly equals?: unknown;
  passes(record: R): boolean;
}

export function toChecks<R extends object>(conditions: Conditions<R>): Check<R>[] {
  if (typeof conditions === 'function') return [{ passes: conditions }];
  return Object.entries(conditions).map(([field, test]) => {
    if (!isTests(test)) {
      const equals = comparable(test);
      return { field, equals, passes: (record) => comparableOf(record, field) === equals };
    }
    const passes = Object.entries(test).map(([name, value]) => toTest(name, value));
    return {
      field,
      passes: (record) => {
        const value = comparableOf(record, field);
        return passes.every((test) => test(value));
      },
    };
  });
}

/** The value of a property, converted for conditions and sorting. */
export function comparableOf(record: object, name: string): unknown {
  return comparable((record as Record<string, unknown>)[name]);
}

/** Sorts null first, and texts by their character codes. */
export function compare(a: unknown, b: unknown): number {
  if (a === b) return 0;
  if (a === null) return -1;
  if (b === null) return 1;
  return (a as number) < (b as number) ? -1 : 1;
}

function isTests(test: unknown): test is Record<string, unknown> {
  return typeof test === 'object' && test !== null && Object.getPrototypeOf(test) === Object.prototype;
}

function toTest(name: string, given: unknown): (value: unknown) => boolean {
  if (name === 'in' && Array.isArray(given)) {
    const wanted = new Set(given.map(comparable));
    return (value) => wanted.has(value);
  }
  const limit = comparable(given);
  if (name === 'not') return (value) => value !== limit;
  const ranges: Record<string, (difference: number) => boolean> = {
    gt: (difference) => difference > 0,
    gte: (difference) => difference >= 0,
    lt: (difference) => difference < 0,
    lte: (difference) => difference <= 0,
  };
  const holds = ranges[name];
  if (!holds) throw new Error(`Unknown condition "${name}".`);
  return (value) => value !== null && limit !== null && holds(compare(value, limit));
}
