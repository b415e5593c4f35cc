import * as v from 'valibot';

/**
 * Numbers have bounds wherever they come in: JSON knows "1e999", which is no number any more once it is stored, and a
 * column takes only what its type holds.
 */
export const within = (least: number, most: number) =>
  v.pipe(v.number(), v.minValue(least), v.maxValue(most));

/** Whatever JSON can give back. */
export const amount = within(-Number.MAX_VALUE, Number.MAX_VALUE);
export const latitude = within(-90, 90);
export const longitude = within(-180, 180);
/** As many as a column for whole numbers holds. */
export const count = v.pipe(within(0, 2 ** 31 - 1), v.integer());
const LAST_MOMENT = Date.UTC(9999, 11, 31);
/** Ms since 1970. */
export const moment = within(0, LAST_MOMENT);

export const timestampSchema = v.object({
  seconds: within(0, LAST_MOMENT / 1000),
  nanoseconds: within(0, 999_999_999),
});

/** Keeps a record from growing without end. */
export const shortText = v.pipe(v.string(), v.maxLength(200));

/**
 * The same schema for parts of records that change all the time. Whoever changes a record keeps its other parts as they
 * are, so what has passed before isn't looked at again: a class may have given thousands of answers.
 */
export function once<T extends object>(schema: v.GenericSchema<unknown, T>): v.GenericSchema<unknown, T> {
  const passed = new WeakSet<object>();
  const again = v.custom<T>(() => true);
  const first = v.pipe(
    schema,
    v.transform((part) => {
      passed.add(part);
      return part;
    }),
  );
  return v.lazy((part) => (passed.has(part as object) ? again : first));
}

/** A map whose keys come from outside. */
export const mapOf = <S extends v.GenericSchema>(value: S, most = 500) =>
  v.pipe(
    v.record(v.pipe(v.string(), v.maxLength(500)), value),
    v.check((map) => Object.keys(map).length <= most, 'too many entries'),
  );
