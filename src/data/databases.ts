import type { Collection, Database, DataClass, DataRecord } from '@/platform/database';

/** The databases. `DatabaseManager` opens them; until then they are null, and reading finds nothing. */
export const databases = {
  /** The world: topics, categories, locations, countries. It is only read. */
  staticRealm: null as Database | null,
  /** The outlines of its locations. Only screens that measure distances open them; until then `boundary` throws. */
  outlines: null as Database | null,
  /** What the players on this device have done. */
  userdataRealm: null as Database | null,
};

/** Stands in for a closed database: an empty collection. */
function nothing<R>(): Collection<R> {
  const items: readonly R[] = [];
  return {
    items,
    first: null,
    length: 0,
    where: () => nothing(),
    sorted: () => nothing(),
    [Symbol.iterator]: () => items[Symbol.iterator](),
  };
}

type Key = string | null | undefined;

/** All records of a class of the world; none while it is closed. */
export function worldRecords<R extends DataRecord>(Class: DataClass<R>): Collection<R> {
  return databases.staticRealm?.all(Class) ?? nothing();
}

export function findInWorld<R extends DataRecord>(Class: DataClass<R>, key: Key): R | null {
  return databases.staticRealm?.find(Class, key) ?? null;
}

/** All records of a class of the players' progress; none while it is closed. */
export function progressRecords<R extends DataRecord>(Class: DataClass<R>): Collection<R> {
  return databases.userdataRealm?.all(Class) ?? nothing();
}

export function findInProgress<R extends DataRecord>(Class: DataClass<R>, key: Key): R | null {
  return databases.userdataRealm?.find(Class, key) ?? null;
}

/** Changes the players' progress, everything or nothing. Does nothing while it is closed. */
export function changeProgress<T>(change: (database: Database) => T): T | null {
  const database = databases.userdataRealm;
  return database ? database.write(() => change(database)) : null;
}
