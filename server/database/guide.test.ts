import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { expect, onTestFinished, test } from 'vitest';
import { createDatabase, testServer } from '../testing/database';
import { openDatabase } from './database';

const guide = readFileSync(new URL('../OPERATIONS.md', import.meta.url), 'utf8');
/** The commands for a PostgreSQL server, in their order. */
const [create, findName, takeName, backUp, restore] = Array.from(
  guide.matchAll(/```\n((?:pg_|psql).*?)```/gs),
  ([, commands]) => commands,
);

const BAD_NAME = `insert into accounts (uid, email, password, username, username_look)
  values ('0123abcd', 'ada@example.org', 'none', 'The Bád Name', 'the bad name')`;
const RESULT = `insert into daily_results
  values ((now() at time zone 'utc')::date, '0123abcd', 4000, 20000, 'home')`;

const makeFolder = () => {
  const folder = mkdtempSync(`${tmpdir()}/orbisle-guide-`);
  onTestFinished(() => rmSync(folder, { recursive: true }));
  return folder;
};

test.skipIf(!testServer)(
  'create the database, take a name away, back up, update, go back and update again, as the guide says',
  async () => {
    const { hostname, port, username } = new URL(testServer ?? '');
    const name = `guide_${process.pid}`;
    const url = `postgres://${name}:password@${hostname}:${port}/${name}`;
    const server = { PGHOST: hostname, PGPORT: port, PGUSER: username };
    const cwd = makeFolder();
    const run = (commands: string) =>
      execFileSync('sh', ['-ec', commands], {
        cwd,
        env: { ...process.env, ...server, DATABASE_URL: url },
        stdio: 'pipe',
      });
    const start = async (...work: string[]) => {
      const database = await openDatabase({ url });
      const rows = [];
      for (const statement of work) rows.push(...(await database.query(statement)));
      await database.close();
      return rows;
    };
    run(create.replaceAll('orbisle', name));
    onTestFinished(() => void run(`psql -c 'drop database ${name} with (force)' -c 'drop user ${name}'`));
    await start(BAD_NAME, RESULT);
    expect(String(run(findName))).toMatch(/0123abcd .* The Bád Name/);
    run(takeName);
    expect(await start('select username, look from accounts, refused_names')).toEqual([
      { username: null, look: 'the bad name' },
    ]);
    run(backUp);
    for (let times = 0; times < 2; times++) {
      await start('create table of_the_new_version (id int)');
      run(restore);
      expect(await start('select uid from accounts')).toEqual([{ uid: '0123abcd' }]);
    }
  },
);

test('find a bad name in the embedded database, as the guide says', async () => {
  const folder = `${makeFolder()}/postgres`;
  const database = await openDatabase({ folder });
  await database.query(BAD_NAME);
  await database.query(RESULT);
  await database.close();
  const [, command] = guide.match(/ orbisle (node [^"]*"[^"]*")/) ?? [];
  const env = { ...process.env, DATABASE_URL: '', DATA_FOLDER: folder };
  expect(String(execFileSync('sh', ['-ec', command], { env }))).toMatch(/0123abcd.*The Bád Name/);
});

test.skipIf(!testServer)(
  'a process that would open more lines than the server takes says what to do',
  async () => {
    const { url, drop } = await createDatabase(testServer ?? '');
    await expect(openDatabase({ url, lines: 5000 })).rejects.toThrow('Set DATABASE_LINES to fewer');
    await drop();
  },
);
