import * as v from 'valibot';

/** The address of a document, "Users/abc": its collection, then its id. It knows the type of what lies there. */
export type DocumentPath<Record = unknown> = string & { readonly record?: Record };
/** The address of a collection, "OnlineGames/ABCDE/Rounds". */
export type CollectionPath<Record = unknown> = string & { readonly records?: Record };

/** A moment by the server's clock; a write gives `serverTime()` in its place. */
export const timestampSchema = v.object({ seconds: v.number(), nanoseconds: v.number() });

/** Keeps a record from growing without end, characters. */
export const shortText = v.pipe(v.string(), v.maxLength(200));

/** A map whose keys come from outside. */
export const mapOf = <S extends v.GenericSchema>(value: S, most = 500) =>
  v.pipe(
    v.record(v.pipe(v.string(), v.maxLength(500)), value),
    v.check((map) => Object.keys(map).length <= most, 'too many entries'),
  );
