import * as v from 'valibot';

export const timestampSchema = v.object({ seconds: v.number(), nanoseconds: v.number() });

/** Keeps a record from growing without end. */
export const shortText = v.pipe(v.string(), v.maxLength(200));

export const count = v.pipe(v.number(), v.integer(), v.minValue(0));

/** A map whose keys come from outside. */
export const mapOf = <S extends v.GenericSchema>(value: S, most = 500) =>
  v.pipe(
    v.record(v.pipe(v.string(), v.maxLength(500)), value),
    v.check((map) => Object.keys(map).length <= most, 'too many entries'),
  );
