/** Tells whether a value is one that a setting can have. Storage may hold anything. */
export type Kind<T> = (value: unknown) => value is T;

/** A setting: what it can hold, and its value on a fresh install. */
export interface Setting<T> {
  readonly kind: Kind<T>;
  readonly initial: T;
}

export const setting = <T>(kind: Kind<T>, initial: T): Setting<T> => ({ kind, initial });

/** A setting that has no value at first, and may lose it again. */
export const optional = <T>(kind: Kind<T>): Setting<T | null> => ({
  kind: (value): value is T | null => value === null || kind(value),
  initial: null,
});

export const flag: Kind<boolean> = (value) => typeof value === 'boolean';

export const number: Kind<number> = (value): value is number => Number.isFinite(value);

export const text: Kind<string> = (value) => typeof value === 'string';

/** One of the values of an enumeration or of a list. */
export function oneOf<T>(values: Readonly<Record<string, T>> | readonly T[]): Kind<T> {
  const known: readonly unknown[] = Object.values(values);
  return (value): value is T => known.includes(value);
}

/** What is in the list, is for its readers to check. */
export function list<T>(value: unknown): value is T[] {
  return Array.isArray(value);
}

/** As with a list, only its form is checked. */
export function record<T>(value: unknown): value is Record<string, T> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
