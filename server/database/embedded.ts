import { accessSync, constants, existsSync, mkdirSync, renameSync, rmSync } from 'node:fs';
import { PGlite, type Transaction } from '@electric-sql/pglite';
import { dataDir } from '@electric-sql/pglite-prepopulatedfs';
import type { Engine } from './database';
import { toAnswer } from './health';
import { lockFolder } from './lock';
import { guardRoom } from './room';

/** Setting up the usual 128 MB of buffers takes longer than all the rest of a start. */
const startParams = [...PGlite.defaultStartParams, '-c', 'shared_buffers=32MB'];

/** PostgreSQL inside this process, in memory or in a folder. */
export async function openEmbedded(folder?: string): Promise<Engine> {
  if (folder) {
    mkdirSync(folder, { recursive: true });
    // Else a backup that another user has put back fails without a reason.
    accessSync(folder, constants.W_OK);
  }
  const unlock = folder ? await lockFolder(folder) : () => {};
  if (folder && !existsSync(`${folder}/PG_VERSION`)) await fill(folder);
  const database = folder ? await PGlite.create(folder, { startParams }) : await createNew();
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
    // Nobody can end a transaction that nobody has begun.
    if (error.code === '25P02' && target instanceof PGlite) error.severity = BROKEN;
    return endIfBroken(error);
  });
  return rows;
}

const BROKEN = 'PANIC';

/**
 * After a panic the next query would never end and stop the whole process. So the process ends, and whoever watches over
 * it starts it again; the files hold all that was stored.
 */
function endIfBroken(error: Error & { severity?: string }): never {
  if (error.severity !== BROKEN && !(error instanceof WebAssembly.RuntimeError)) throw toAnswer(error);
  console.error(`The database has to stop: ${error.message}.`);
  process.exit(1);
}

/** An empty database; copying its files takes much less time than making them. */
const createNew = async (folder?: string) =>
  PGlite.create({ dataDir: folder, loadDataDir: await dataDir(), startParams });

/** Puts the files in place when all are there, so that a start that is cut short spoils nothing. */
async function fill(folder: string): Promise<void> {
  const half = `${folder}.new`;
  rmSync(half, { recursive: true, force: true });
  await (await createNew(half)).close();
  rmSync(folder, { recursive: true });
  renameSync(half, folder);
}
