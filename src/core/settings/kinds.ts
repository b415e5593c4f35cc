/** Checks the type of a stored value. */
export type Kind<T> = (value: unknown) => value is T;

/** A setting: the check of its type, and its value on a fresh install. */
export interface Setting<T> {
  readonly kind: Kind<T>;
  readonly initial: T;
}

export const setting = <T>(kind: Kind<T>, initial: T): Setting<T> => ({ kind, initial });

/** A setting that can be null, as it is at first. */
export const optional = <T>(kind: Kind<T>): Setting<T | null> => ({
  kind: (value): value is T | null => value === null || kind(value),
  initial: null,
});

export const flag: Kind<boolean> = (value) => typeof value === 'boolean';

export const number: Kind<number> = (value): value is number => Number.isFinite(value);

export const text: Kind<string> = (value) => typeof value === 'string';

/** Accepts the values of an enumeration or of a list. */
export function oneOf<T>(values: Readonly<Record<string, T>> | readonly T[]): Kind<T> {
  const known: readonly unknown[] = Object.values(values);
  return (value): value is T => known.includes(value);
}

/** Accepts any list. Whoever reads it has to check the items. */
export function list<T>(value: unknown): value is T[] {
  return Array.isArray(value);
}

/** Accepts any record. Whoever reads it has to check the values. */
export function record<T>(value: unknown): value is Record<string, T> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
