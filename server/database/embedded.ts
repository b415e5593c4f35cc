import { existsSync, mkdirSync, renameSync, rmSync } from 'node:fs';
import { PGlite } from '@electric-sql/pglite';
import { dataDir } from '@electric-sql/pglite-prepopulatedfs';
import type { Engine } from './database';
import { lockFolder } from './lock';

/** PostgreSQL inside this process, in memory or in a folder. */
export async function openEmbedded(folder?: string): Promise<Engine> {
  if (folder) mkdirSync(folder, { recursive: true });
  const unlock = folder ? await lockFolder(folder) : () => {};
  if (folder && !existsSync(`${folder}/PG_VERSION`)) await fill(folder);
  const database = folder ? await PGlite.create(folder) : await createNew();
  return {
    shared: false,
    query: async <R>(text: string, values?: unknown[]) => (await database.query<R>(text, values)).rows,
    transaction: (work) =>
      database.transaction((transaction) =>
        work({
          query: async <R>(text: string, values?: unknown[]) =>
            (await transaction.query<R>(text, values)).rows,
        }),
      ),
    listen: async () => {},
    async close() {
      await database.close();
      unlock();
    },
  };
}

/** An empty database; copying its files takes much less time than making them. */
const createNew = async (folder?: string) => PGlite.create({ dataDir: folder, loadDataDir: await dataDir() });

/** Puts the files in place when all are there, so that a start that is cut short spoils nothing. */
async function fill(folder: string): Promise<void> {
  const half = `${folder}.new`;
  rmSync(half, { recursive: true, force: true });
  await (await createNew(half)).close();
  rmSync(folder, { recursive: true });
  renameSync(half, folder);
}
