/** Changes of records, as app and server both work them out: the app shows them at once, the server decides. */

export type Json = null | boolean | number | string | Json[] | { [field: string]: Json };
export type Fields = { [field: string]: Json };

/** A moment by the server's clock, since 1970. */
export type Timestamp = { seconds: number; nanoseconds: number };

/** In a write: the server's time when the write reaches it. */
export const serverTime = { $do: 'serverTime' } as const;
/** In an update: the stored number and `by`. */
export const increment = (by: number) => ({ $do: 'increment', by }) as const;
/** In an update: the field goes. */
export const deleteField = { $do: 'delete' } as const;

type Marker = typeof serverTime | ReturnType<typeof increment> | typeof deleteField;

/** A record as it may be written: the server can fill in times and sums. */
export type Writable<T> = T extends Timestamp
  ? T | typeof serverTime
  : T extends number
    ? T | ReturnType<typeof increment>
    : T extends object
      ? { [K in keyof T]: Writable<T[K]> }
      : T;

/** Fields to change; a key with points leads into maps: "users.abc.totalScore". See `field` for keys from outside. */
export type Updates<R> = { [K in keyof R]?: Writable<R[K]> | typeof deleteField } & {
  [way: `${string}.${string}`]: unknown;
};

/** The key of a field inside maps, whose names may hold points themselves. */
export const field = (...names: [string, string, ...string[]]): `${string}.${string}` => {
  const [first, ...rest] = names.map((name) => name.replace(/[\\.]/g, '\\$&'));
  return `${first}.${rest.join('.')}`;
};

/** Drops what JSON can't hold, and lets go of the objects handed in. */
export const toFields = (record: object): Fields => JSON.parse(JSON.stringify(record));

export const toChanges = (updates: object): FieldChange[] =>
  Object.entries(toFields(updates)).map(([key, value]) => [
    (key.match(/(?:\\.|[^\\.])+/g) ?? []).map((name) => name.replace(/\\(.)/g, '$1')),
    value,
  ]);

/** The way to a field through the maps that hold it, and what becomes of it. */
export type FieldChange = [field: string[], value: Json];

export type Write =
  { path: string; set: Fields } | { path: string; update: FieldChange[] } | { path: string; delete: true };

const isMap = (value: Json | undefined): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const isMarker = (value: Json): value is Marker => isMap(value) && typeof value.$do === 'string';

export const timestamp = (ms: number): Timestamp => ({
  seconds: Math.floor(ms / 1000),
  nanoseconds: (Math.floor(ms) % 1000) * 1e6,
});

/**
 * What stands after a write, or null for nothing. The record handed in stays as it is and lends its unchanged parts.
 * An update of a missing record gives undefined: there is nothing to update.
 */
export function applyWrite(before: Fields | null, write: Write, now: number): Fields | null | undefined {
  if ('delete' in write) return null;
  if ('set' in write) return resolveMap(write.set, now);
  if (!before) return undefined;
  return applyChanges(before, write.update, now);
}

export function applyChanges(before: Fields, changes: readonly FieldChange[], now: number): Fields {
  return changes.reduce((record, [field, value]) => changeField(record, field, 0, value, now), before);
}

/**
 * A change creates the map that it names first, but nothing below it: what belongs to an entry that is gone is
 * dropped. So points for a player who has just left don't bring half of the player back.
 */
function changeField(map: Fields, field: readonly string[], depth: number, value: Json, now: number): Fields {
  const name = field[depth];
  if (name === undefined) return map;
  const old = Object.hasOwn(map, name) ? map[name] : undefined;
  if (depth < field.length - 1) {
    if (!isMap(old) && (depth > 0 || removes(value))) return map;
    return { ...map, [name]: changeField(isMap(old) ? old : {}, field, depth + 1, value, now) };
  }
  if (!removes(value)) return { ...map, [name]: resolve(value, old, now) };
  const { [name]: _, ...rest } = map;
  return rest;
}

const removes = (value: Json) => isMarker(value) && value.$do === 'delete';

function resolve(value: Json, old: Json | undefined, now: number): Json {
  if (Array.isArray(value)) return value.map((item) => resolve(item, undefined, now));
  if (!isMap(value)) return value;
  if (!isMarker(value)) return resolveMap(value, now);
  if (value.$do === 'increment') return (typeof old === 'number' ? old : 0) + value.by;
  return value.$do === 'serverTime' ? timestamp(now) : null;
}

function resolveMap(map: Fields, now: number): Fields {
  return Object.fromEntries(
    Object.entries(map)
      .filter(([, value]) => !removes(value))
      .map(([name, value]) => [name, resolve(value, undefined, now)]),
  );
}

/** The changes that make one record of the other. Lists count as one value. */
export function compareFields(before: Fields, after: Fields, way: string[] = []): FieldChange[] {
  const changes: FieldChange[] = [];
  for (const name of Object.keys(before))
    if (!Object.hasOwn(after, name)) changes.push([[...way, name], { $do: 'delete' }]);
  for (const [name, value] of Object.entries(after)) {
    const old = Object.hasOwn(before, name) ? before[name] : undefined;
    if (old === value) continue;
    if (isMap(old) && isMap(value)) changes.push(...compareFields(old, value, [...way, name]));
    else if (old === undefined || JSON.stringify(old) !== JSON.stringify(value))
      changes.push([[...way, name], value]);
  }
  return changes;
}
