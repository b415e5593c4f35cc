import { randomBytes } from 'node:crypto';
import pg from 'pg';

/** The PostgreSQL server that `npm test` has started. Without one tests use the embedded database. */
export const testServer = process.env.TEST_DATABASE_URL;

/** Creates a new database on that server; `drop` deletes it. */
export async function createDatabase(server: string): Promise<{ url: string; drop(): Promise<void> }> {
  const name = `orbisle_${randomBytes(6).toString('hex')}`;
  const run = async (statement: string) => {
    const client = new pg.Client({ connectionString: server });
    await client.connect();
    await client.query(statement);
    await client.end();
  };
  await run(`create database ${name}`);
  const url = new URL(server);
  url.pathname = name;
  return { url: url.href, drop: () => run(`drop database ${name} with (force)`) };
}
