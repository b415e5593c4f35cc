import { mkdirSync } from 'node:fs';
import { PGlite } from '@electric-sql/pglite';
import type { Engine } from './database';

/** PostgreSQL inside this process. */
export async function openEmbedded(folder?: string): Promise<Engine> {
  if (folder) mkdirSync(folder, { recursive: true });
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
    close: () => database.close(),
  };
}
