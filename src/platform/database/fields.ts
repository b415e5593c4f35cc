/** The types of fields. An inverse field stores nothing; it gives the records that link to this one. */
type Kind = 'text' | 'int' | 'float' | 'bool' | 'date' | 'texts' | 'floats' | 'link' | 'links' | 'inverse';

export interface Field<T = unknown, K extends Kind = Kind> {
  readonly kind: K;
  /** The value of a new record. */
  readonly initial: T;
  readonly canBeEmpty: boolean;
  /** For links: the stored name of the linked class. */
  readonly target?: string;
  /** For inverse fields: the field of the other class that links here. */
  readonly through?: string;
}

interface PlainField<T> extends Field<T> {
  /** The same field, but it may be null. It is null at first unless a default was given. */
  readonly orNull: Field<T | null>;
}

function plain<T>(kind: Kind, given: T | undefined, usual: T): PlainField<T> {
  return {
    kind,
    initial: given ?? usual,
    canBeEmpty: false,
    orNull: { kind, initial: given ?? null, canBeEmpty: true },
  };
}

/** The argument of these functions is the value of new records. */
export const text = (initial?: string) => plain<string>('text', initial, '');
/** A whole number. Decimals are cut off. */
export const int = (initial?: number) => plain<number>('int', initial, 0);
/** A number with 32 bits. */
export const float = (initial?: number) => plain<number>('float', initial, 0);
export const bool = (initial?: boolean) => plain<boolean>('bool', initial, false);
/** A time, or null. */
export const date = (): Field<Date | null> => ({ kind: 'date', initial: null, canBeEmpty: true });
export const texts = (): Field<readonly string[]> => ({
  kind: 'texts',
  initial: Object.freeze([]),
  canBeEmpty: false,
});
/** A list of 32-bit numbers, such as an outline. */
export const floats = (): Field<Float32Array> => ({
  kind: 'floats',
  initial: new Float32Array(),
  canBeEmpty: false,
});

/**
 * A link to one record, or null. The class is given by its stored name, so that the modules needn't import each other.
 */
export const link = <R>(target: string): Field<R | null> => ({
  kind: 'link',
  initial: null,
  canBeEmpty: true,
  target,
});
/** An ordered list of linked records. */
export const links = <R>(target: string): Field<readonly R[]> => ({
  kind: 'links',
  initial: Object.freeze([]),
  canBeEmpty: false,
  target,
});
/** The records of a class whose field `through` links to this one, in the order of their creation. */
export const inverse = <R>(target: string, through: string): Field<readonly R[], 'inverse'> => ({
  kind: 'inverse',
  initial: Object.freeze([]),
  canBeEmpty: false,
  target,
  through,
});

/**
 * Converts a value to the form in which it is stored. Gives undefined when the field can't hold it. The table checks
 * links.
 */
export function toStored(field: Field, value: unknown): unknown {
  if (value === null) return field.canBeEmpty ? null : field.initial;
  switch (field.kind) {
    case 'text':
      return typeof value === 'string' ? value : undefined;
    case 'int':
      return typeof value === 'number' && Number.isFinite(value) ? Math.trunc(value) : undefined;
    case 'float': {
      const short = typeof value === 'number' ? Math.fround(value) : Number.NaN;
      return Number.isFinite(short) ? short : undefined;
    }
    case 'bool':
      return typeof value === 'boolean' ? value : undefined;
    case 'date':
      return value instanceof Date && !Number.isNaN(value.getTime()) ? new Date(value) : undefined;
    case 'texts':
      return Array.isArray(value) && value.every((item) => typeof item === 'string')
        ? Object.freeze([...value])
        : undefined;
    case 'floats':
      return value instanceof Float32Array || (Array.isArray(value) && value.every(Number.isFinite))
        ? Float32Array.from(value)
        : undefined;
    default:
      return undefined;
  }
}

/** Converts a value for comparisons, indexes and sorting: dates become numbers, missing values null. */
export function comparable(value: unknown): unknown {
  if (value instanceof Date) return value.getTime();
  return value === undefined ? null : value;
}
