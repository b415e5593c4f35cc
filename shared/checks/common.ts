import * as v from 'valibot';

/**
 * A number within bounds. All numbers from outside need them: JSON allows "1e999", which becomes Infinity and is null
 * once stored, and database columns hold only certain sizes.
 */
export const within = (least: number, most: number) =>
  v.pipe(v.number(), v.minValue(least), v.maxValue(most));

/** Any finite number. */
export const amount = within(-Number.MAX_VALUE, Number.MAX_VALUE);
export const latitude = within(-90, 90);
export const longitude = within(-180, 180);
/** A count that fits into the database's columns for whole numbers. */
export const count = v.pipe(within(0, 2 ** 31 - 1), v.integer());
const LAST_MOMENT = Date.UTC(9999, 11, 31);
/** Ms since 1970. */
export const moment = within(0, LAST_MOMENT);

export const timestampSchema = v.object({
  seconds: within(0, LAST_MOMENT / 1000),
  nanoseconds: within(0, 999_999_999),
});

/** The length limit keeps records small. */
export const shortText = v.pipe(v.string(), v.maxLength(200));

/**
 * Checks each object only once. Changing a record leaves its other parts the same objects, and a class may have given
 * thousands of answers that needn't be checked again.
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

/** A map with keys from outside, at most `most` of them. */
export const mapOf = <S extends v.GenericSchema>(value: S, most = 500) =>
  v.pipe(
    v.record(v.pipe(v.string(), v.maxLength(500)), value),
    v.check((map) => Object.keys(map).length <= most, 'too many entries'),
  );
