import { deleteDB } from 'idb';
import { Connection } from './connection';
import { DatabaseError } from './errors';
import { own } from './ownership';

type Entries = ReadonlyMap<string, unknown>;

/** Where a database keeps its data between two runs: named entries. */
export interface Storage {
  load(): Promise<Map<string, unknown>>;
  /**
   * All or nothing, and without delay, as the page may be gone in a moment. Undefined removes an entry.
   * Where the browser has cleared what was stored, `whole` is saved instead: some entries alone make no database.
   */
  save(entries: Entries, whole?: () => Entries): Promise<void>;
  /** Another window takes over: `finish` is the last chance to save. */
  beforeLost(finish: () => Promise<void>): void;
  close(): Promise<void>;
}

const STORE = 'entries';

const connect = (name: string) => new Connection(name, [STORE]);

/**
 * Storage in the browser. One window has it at a time: others get the reason "openElsewhere" and may ask the
 * player whether to take over. The window that loses it hears `onLost` and saves no more.
 */
export async function indexedDb(
  name: string,
  { takeOver = false, onLost }: { takeOver?: boolean; onLost?(): void } = {},
): Promise<Storage> {
  let finish = async () => {};
  let isMine = true;
  const ownership = await own(name, takeOver, {
    finish: () => finish(),
    onLost: () => {
      isMine = false;
      onLost?.();
    },
  });
  if (!ownership) throw new DatabaseError('openElsewhere', 'The data is in use in another window.');
  const connection = connect(name);

  return {
    load: () => readAll(connection),
    save: async (entries, whole) => {
      if (!isMine) throw new DatabaseError('takenOver', 'This window has given the data away.');
      await writeAll(connection, entries, whole);
    },
    beforeLost: (run) => {
      finish = run;
    },
    close: async () => {
      isMine = false;
      await connection.close();
      await ownership.release();
    },
  };
}

/** Gives a database another name. A name that is taken gets a number. */
export async function renameDatabase(name: string, as: string): Promise<void> {
  const storage = await indexedDb(name);
  try {
    const entries = await storage.load();
    if (entries.size > 0) await keep(entries, as);
  } finally {
    await storage.close();
  }
  await deleteDB(name);
}

/** The names of the databases that begin like this; none in browsers that don't list them. */
export async function listDatabases(prefix: string): Promise<string[]> {
  const all = (await indexedDB.databases?.()) ?? [];
  return all.flatMap(({ name }) => (name?.startsWith(prefix) ? name : [])).sort();
}

async function keep(entries: Entries, as: string): Promise<void> {
  for (let number = 1; ; number++) {
    const copy = connect(number === 1 ? as : `${as} ${number}`);
    try {
      if ((await readAll(copy)).size > 0) continue;
      return await writeAll(copy, entries);
    } finally {
      await copy.close();
    }
  }
}

function readAll(connection: Connection): Promise<Map<string, unknown>> {
  return connection.use(async (database) => {
    const store = database.transaction(STORE).store;
    const [keys, values] = await Promise.all([store.getAllKeys(), store.getAll()]);
    return new Map(keys.map((key, at) => [String(key), values[at]]));
  });
}

function writeAll(connection: Connection, entries: Entries, whole = () => entries): Promise<void> {
  return connection.use(async (database) => {
    const transaction = database.transaction(STORE, 'readwrite');
    for (const [key, value] of connection.isNew ? whole() : entries) {
      const request = value === undefined ? transaction.store.delete(key) : transaction.store.put(value, key);
      // The transaction tells about failures.
      request.catch(() => {});
    }
    // Without this the browser waits for the answers to the requests, and a page that is left loses them.
    transaction.commit();
    await transaction.done;
    connection.isNew = false;
  });
}
