import { readdir, readFile } from 'node:fs/promises';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Engine } from './database';

const SERVER = fileURLToPath(new URL('..', import.meta.url));
/** An arbitrary number that no other lock uses. */
const LOCK = 7_231_001;

/**
 * Runs the migrations that this database hasn't had yet, in the order of their numbers. `server/README.md` explains them.
 */
export async function migrate(engine: Engine): Promise<void> {
  const files = (await readdir(SERVER, { recursive: true }))
    .filter((file) => file.endsWith('.sql'))
    .sort((a, b) => (path.basename(a) < path.basename(b) ? -1 : 1));
  await engine.transaction(async (sql) => {
    // When several processes start together, the others wait here for the first.
    await sql.query('select pg_advisory_xact_lock($1)', [LOCK]);
    // A database that is up to date changes nothing here, so that it opens with a full disk too.
    const [{ isNew }] = await sql.query(`select to_regclass('migrations') is null as "isNew"`);
    if (isNew)
      await sql.query('create table migrations (name text primary key, run timestamptz default now())');
    const done = new Set(
      (await sql.query<{ name: string }>('select name from migrations')).map((row) => row.name),
    );
    for (const file of files) {
      const name = path.basename(file, '.sql');
      if (done.has(name)) continue;
      for (const statement of split(await readFile(path.join(SERVER, file), 'utf8')))
        await sql.query(statement);
      await sql.query('insert into migrations (name) values ($1)', [name]);
    }
  });
}

/** A statement ends with a semicolon, followed by a line that isn't indented. */
const split = (text: string) => text.split(/;\s*(?:\n(?=\S)|$)/).filter((statement) => statement.trim());
