import type { Field } from './fields';
import { rowOf, StoredRecord } from './record';

export type Fields = Record<string, Field>;

/** How the records of a class are stored. */
export interface Schema<F extends Fields = Fields> {
  /** The name in storage; the class itself may be called otherwise. */
  readonly name: string;
  /** A text that tells the records apart. It never changes. */
  readonly primaryKey: string & keyof F;
  /** Fields that conditions ask for, alone or together. */
  readonly indexes?: readonly (readonly (string & keyof F)[])[];
  readonly fields: F;
}

export interface DataRecord {
  readonly key: string;
  /** False once deleted; the last values stay readable. */
  readonly isValid: boolean;
  /** Every stored field in the order of the schema; links as keys. */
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

/** Base of a data class: typed properties come from the fields, getters and methods from the class body. */
export function dataClass<const F extends Fields>(schema: Schema<F>): DataClass<RecordOf<F>> {
  class Base extends StoredRecord {
    static readonly schema = schema;
  }
  let column = 0;
  for (const [name, { kind, target, through }] of Object.entries(schema.fields)) {
    if (kind === 'inverse') Object.defineProperty(Base.prototype, name, inverseProperty(target, through));
    else Object.defineProperty(Base.prototype, name, storedProperty(column++));
  }
  // The properties just defined are what the compiler can't see.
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
