import { mkdirSync } from 'node:fs';
import { PGlite } from '@electric-sql/pglite';
import type { Engine } from './database';
import { lockFolder } from './lock';

/** PostgreSQL inside this process, in memory or in a folder. */
export async function openEmbedded(folder?: string): Promise<Engine> {
  if (folder) mkdirSync(folder, { recursive: true });
  const unlock = folder ? await lockFolder(folder) : () => {};
  const database = await PGlite.create(folder);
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
