/** What a field can hold. An inverse field stores nothing: it shows the records that link here. */
type Kind = 'text' | 'int' | 'float' | 'bool' | 'date' | 'texts' | 'floats' | 'link' | 'links' | 'inverse';

export interface Field<T = unknown, K extends Kind = Kind> {
  readonly kind: K;
  /** What a new record starts with. */
  readonly initial: T;
  readonly canBeEmpty: boolean;
  /** For links: the stored name of the other class. */
  readonly target?: string;
  /** For inverse fields: the links of the other class that lead here. */
  readonly through?: string;
}

interface PlainField<T> extends Field<T> {
  /** The same field, which may be empty. It starts empty unless a default was given. */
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

/** The argument of each is the default of new records. */
export const text = (initial?: string) => plain<string>('text', initial, '');
/** A whole number: fractions are cut off. */
export const int = (initial?: number) => plain<number>('int', initial, 0);
/** A number that is kept with 32 bits. */
export const float = (initial?: number) => plain<number>('float', initial, 0);
export const bool = (initial?: boolean) => plain<boolean>('bool', initial, false);
/** A moment; may be empty. */
export const date = (): Field<Date | null> => ({ kind: 'date', initial: null, canBeEmpty: true });
export const texts = (): Field<readonly string[]> => ({
  kind: 'texts',
  initial: Object.freeze([]),
  canBeEmpty: false,
});
/** Many numbers of 32 bits, such as an outline. */
export const floats = (): Field<Float32Array> => ({
  kind: 'floats',
  initial: new Float32Array(),
  canBeEmpty: false,
});

/** One record of a class, or none. The class is named by its stored name, so modules needn't import each other. */
export const link = <R>(target: string): Field<R | null> => ({
  kind: 'link',
  initial: null,
  canBeEmpty: true,
  target,
});
/** An ordered list of records of a class. */
export const links = <R>(target: string): Field<readonly R[]> => ({
  kind: 'links',
  initial: Object.freeze([]),
  canBeEmpty: false,
  target,
});
/** The records of a class whose field `through` leads to this record, in the order of their insertion. */
export const inverse = <R>(target: string, through: string): Field<readonly R[], 'inverse'> => ({
  kind: 'inverse',
  initial: Object.freeze([]),
  canBeEmpty: false,
  target,
  through,
});

/** A value in the form in which it is kept, or undefined if the field can't hold it. Links are checked by their table. */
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

/** A value as conditions, indexes and sorting compare it: dates by their time, what is missing as null. */
export function comparable(value: unknown): unknown {
  if (value instanceof Date) return value.getTime();
  return value === undefined ? null : value;
}
