/**
 * The rules by which records change. The app applies them to show a change at once; the server applies them to store
 * it.
 */

export type Json = null | boolean | number | string | Json[] | { [field: string]: Json };
export type Fields = { [field: string]: Json };

/** A time since 1970 by the server's clock. */
export type Timestamp = { seconds: number; nanoseconds: number };

/** As a value in a write, it is replaced by the server's time. */
export const serverTime = { $do: 'serverTime' } as const;
/** As a value in an update, it adds `by` to the stored number. */
export const increment = (by: number) => ({ $do: 'increment', by }) as const;
/** As a value in an update, it removes the field. */
export const deleteField = { $do: 'delete' } as const;

type Marker = typeof serverTime | ReturnType<typeof increment> | typeof deleteField;

/** The type of a record in a write, whose times and numbers may be filled in by the server. */
export type Writable<T> = T extends Timestamp
  ? T | typeof serverTime
  : T extends number
    ? T | ReturnType<typeof increment>
    : T extends object
      ? { [K in keyof T]: Writable<T[K]> }
      : T;

/**
 * The fields to change. A key with dots leads into maps: "users.abc.totalScore". Use `field` when a part of the key may
 * contain dots.
 */
export type Updates<R> = { [K in keyof R]?: Writable<R[K]> | typeof deleteField } & {
  [way: `${string}.${string}`]: unknown;
};

/** Builds the key of a field inside maps. Names may contain dots. */
export const field = (...names: [string, string, ...string[]]): `${string}.${string}` => {
  const [first, ...rest] = names.map((name) => name.replace(/[\\.]/g, '\\$&'));
  return `${first}.${rest.join('.')}`;
};

/** Makes a deep copy without values that JSON can't hold. */
export const toFields = (record: object): Fields => JSON.parse(JSON.stringify(record));

export const toChanges = (updates: object): FieldChange[] =>
  Object.entries(toFields(updates)).map(([key, value]) => [
    (key.match(/(?:\\.|[^\\.])+/g) ?? []).map((name) => name.replace(/\\(.)/g, '$1')),
    value,
  ]);

/** The path to a field through the maps that contain it, and the field's new value. */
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
 * Gives the record after a write, or null when it is deleted. The given record isn't changed. Gives undefined for an
 * update of a missing record.
 */
export function applyWrite(before: Fields | null, write: Write, now: number): Fields | null | undefined {
  if ('delete' in write) return null;
  if ('set' in write) return resolveMap(write.set, now);
  if (!before) return undefined;
  return applyChanges(before, write.update, now);
}

export function applyChanges(before: Fields, changes: readonly FieldChange[], now: number): Fields {
  const copies = new Set<Fields>();
  /** Each map is copied once, however many of its fields change. */
  const copy = (map: Fields): Fields => {
    if (copies.has(map)) return map;
    const own = { ...map };
    copies.add(own);
    return own;
  };

  /**
   * A change creates the map that it names first, but nothing below it: what belongs to an entry that is gone is
   * dropped. So points for a player who has just left don't bring half of the player back.
   */
  function change(map: Fields, [name, ...deeper]: readonly string[], value: Json, isTop: boolean): Fields {
    // Setting "__proto__" wouldn't add a field, but change what the record is.
    if (name === undefined || name === '__proto__') return map;
    const old = Object.hasOwn(map, name) ? map[name] : undefined;
    const isWithin = deeper.length > 0;
    if (isWithin && !isMap(old) && (!isTop || removes(value))) return map;
    const changed = copy(map);
    if (isWithin) changed[name] = change(isMap(old) ? old : {}, deeper, value, false);
    else if (removes(value)) delete changed[name];
    else changed[name] = resolve(value, old, now);
    return changed;
  }

  return changes.reduce((record, [field, value]) => change(record, field, value, true), before);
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

/** Gives the changes that turn one record into the other. A list counts as one value. */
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
