import { accessSync, constants, existsSync, mkdirSync, renameSync, rmSync } from 'node:fs';
import { PGlite, type Transaction } from '@electric-sql/pglite';
import { dataDir } from '@electric-sql/pglite-prepopulatedfs';
import type { Engine } from './database';
import { toAnswer } from './health';
import { lockFolder } from './lock';
import { explainStart, guardRoom } from './room';

/** With the default 128 MB of buffers a start would take more than twice as long. */
const startParams = [...PGlite.defaultStartParams, '-c', 'shared_buffers=32MB'];

/** Runs PostgreSQL inside this process, with its files in a folder or in memory. */
export async function openEmbedded(folder?: string): Promise<Engine> {
  if (folder) {
    mkdirSync(folder, { recursive: true });
    // Throws a clear error when a restored backup belongs to another user. The database itself wouldn't say why it
    // fails.
    accessSync(folder, constants.W_OK);
  }
  const unlock = folder ? await lockFolder(folder) : () => {};
  if (folder && !existsSync(`${folder}/PG_VERSION`)) await fill(folder);
  const database = folder ? await openFiles(folder) : await createNew();
  const prepare = folder
    ? guardRoom(folder, (text) => database.exec(text).catch(endIfBroken))
    : async () => {};
  return {
    shared: false,
    async query(text, values) {
      await prepare();
      return query(database, text, values);
    },
    async transaction(run) {
      await prepare();
      return database.transaction((transaction) =>
        run({ query: (text, values) => query(transaction, text, values) }),
      );
    },
    listen: async () => {},
    async close() {
      await database.close();
      unlock();
    },
  };
}

async function query<R>(target: PGlite | Transaction, text: string, values?: unknown[]): Promise<R[]> {
  const { rows } = await target.query<R>(text, values).catch((error) => {
    // The database is stuck in a transaction that no code has begun, so it can't recover.
    if (error.code === '25P02' && target instanceof PGlite) error.severity = BROKEN;
    return endIfBroken(error);
  });
  return rows;
}

const BROKEN = 'PANIC';

/**
 * After a panic the next query would never return and block the whole process. So the process exits and has to be
 * started again; everything that was confirmed is in the files.
 */
function endIfBroken(error: Error & { severity?: string }): never {
  if (error.severity !== BROKEN && !(error instanceof WebAssembly.RuntimeError)) throw toAnswer(error);
  console.error(`The database has to stop: ${error.message}.`);
  process.exit(1);
}

const openFiles = (folder: string) =>
  PGlite.create(folder, { startParams }).catch((error) => {
    throw explainStart(folder, error);
  });

/** Creates an empty database from prepared files, which is much faster than setting one up. */
const createNew = async (folder?: string) =>
  PGlite.create({ dataDir: folder, loadDataDir: await dataDir(), startParams });

/** Creates the files in another folder and then renames it, so that an interrupted start leaves no half database. */
async function fill(folder: string): Promise<void> {
  const half = `${folder}.new`;
  rmSync(half, { recursive: true, force: true });
  await (await createNew(half)).close();
  rmSync(folder, { recursive: true });
  renameSync(half, folder);
}
