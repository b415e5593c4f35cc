import { deleteDB } from 'idb';
import { onAppStateChange } from '../appState';
import { Connection } from './connection';
import { DatabaseError } from './errors';
import { own } from './ownership';

type Entries = ReadonlyMap<string, unknown>;

/** Where a database is stored between two runs, as named entries. */
export interface Storage {
  load(): Promise<Map<string, unknown>>;
  /**
   * Stores all entries or none, at once, because the page may be closing. Undefined deletes an entry. If the browser
   * has deleted the stored data, `whole` is saved, because single entries would be useless.
   */
  save(entries: Entries, whole?: () => Entries): Promise<void>;
  /** `finish` is called when another window takes over, as the last chance to save. */
  beforeLost(finish: () => Promise<void>): void;
  close(): Promise<void>;
}

const STORE = 'entries';
/**
 * When the player comes back to this window, saving waits for so long, ms. If it was frozen meanwhile, only then it
 * learns that another window has taken the data over.
 */
const WAKING_MS = 100;

const connect = (name: string) => new Connection(name, [STORE]);

/**
 * Stores entries in the browser. Only one window can use them at a time. Others get the error "openElsewhere" and can
 * ask the player whether to take over. `onLost` is called in the window that loses them; it saves nothing more.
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
  let wake = () => {};
  let awake = Promise.resolve();
  const stopFollowing = onAppStateChange((state) => {
    // When the player leaves again, everything is saved at once, in its order.
    wake();
    if (state !== 'active') return;
    awake = new Promise((resolve) => {
      wake = resolve;
      setTimeout(resolve, WAKING_MS);
    });
  });

  return {
    load: () => readAll(connection),
    save: async (entries, whole) => {
      await awake;
      if (!isMine) throw new DatabaseError('takenOver', 'This window has given the data away.');
      await writeAll(connection, entries, whole);
    },
    beforeLost: (run) => {
      finish = run;
    },
    close: async () => {
      isMine = false;
      stopFollowing();
      await connection.close();
      await ownership.release();
    },
  };
}

/** Renames a database. If the name is taken, it gets a number. */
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

/** The names of the databases with this prefix. Some browsers can't list them and give none. */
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
      // The transaction reports the errors.
      request.catch(() => {});
    }
    // Without it the browser would first wait for the requests, and changes would be lost when the page closes.
    transaction.commit();
    await transaction.done;
    connection.isNew = false;
  });
}
