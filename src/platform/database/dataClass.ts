import type { Field } from './fields';
import { rowOf, StoredRecord } from './record';

export type Fields = Record<string, Field>;

/** How the records of a class are stored. */
export interface Schema<F extends Fields = Fields> {
  /** The name in storage, which may differ from the name of the class. */
  readonly name: string;
  /** A text field that identifies a record and never changes. */
  readonly primaryKey: string & keyof F;
  /** Fields that conditions use, alone or together. */
  readonly indexes?: readonly (readonly (string & keyof F)[])[];
  readonly fields: F;
}

export interface DataRecord {
  readonly key: string;
  /** False once the record is deleted. Its last values can still be read. */
  readonly isValid: boolean;
  /** All stored fields in the order of the schema. Links are given as keys. */
  toJSON(): Record<string, unknown>;
}

type InverseFields<F extends Fields> = {
  [Name in keyof F]: F[Name]['kind'] extends 'inverse' ? Name : never;
}[keyof F];

export type RecordOf<F extends Fields> = DataRecord & {
  [Name in Exclude<keyof F, InverseFields<F>>]: F[Name]['initial'];
} & {
  readonly [Name in InverseFields<F>]: F[Name]['initial'];
};

export interface DataClass<R> {
  new (): R;
  readonly schema: Schema;
}

/** Makes the base of a data class. The fields become typed properties; the class adds getters and methods. */
export function dataClass<const F extends Fields>(schema: Schema<F>): DataClass<RecordOf<F>> {
  class Base extends StoredRecord {
    static readonly schema = schema;
  }
  let column = 0;
  for (const [name, { kind, target, through }] of Object.entries(schema.fields)) {
    if (kind === 'inverse') Object.defineProperty(Base.prototype, name, inverseProperty(target, through));
    else Object.defineProperty(Base.prototype, name, storedProperty(column++));
  }
  // The compiler doesn't know the properties that were just defined.
  return Base as unknown as DataClass<RecordOf<F>>;
}

function storedProperty(column: number): PropertyDescriptor & ThisType<StoredRecord> {
  return {
    get() {
      const row = rowOf(this);
      return row.table.read(row, column);
    },
    set(value: unknown) {
      rowOf(this).table.database.change(this, column, value);
    },
  };
}

function inverseProperty(target = '', through = ''): PropertyDescriptor & ThisType<StoredRecord> {
  return {
    get() {
      return rowOf(this).table.database.linkedFrom(this, target, through);
    },
  };
}
