import { execFileSync } from 'node:child_process';
import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { expect, onTestFinished, test } from 'vitest';
import { createDatabase, testServer } from '../testing/database';
import { openDatabase } from './database';

/** Reads the commands from OPERATIONS.md, in their order. */
const readCommands = async () => {
  const guide = await readFile(new URL('../OPERATIONS.md', import.meta.url), 'utf8');
  return [...guide.matchAll(/```\n((?:pg_|psql).*?)```/gs)].map(([, commands]) => commands);
};

test.skipIf(!testServer)(
  'take a name away, back up, update, go back and update again, as the guide says',
  async () => {
    const { url, drop } = await createDatabase(testServer ?? '');
    const folder = await mkdtemp(`${tmpdir()}/orbisle-guide-`);
    onTestFinished(async () => {
      await drop();
      await rm(folder, { recursive: true });
    });
    const run = (commands: string) =>
      execFileSync('sh', ['-ec', commands], {
        cwd: folder,
        env: { ...process.env, DATABASE_URL: url },
        stdio: 'pipe',
      });
    const start = async (work: string) => {
      const database = await openDatabase({ url });
      const rows = await database.query(work);
      await database.close();
      return rows;
    };
    const [findName, takeName, backUp, restore] = await readCommands();
    await start(
      `insert into accounts (uid, email, password, username, username_look)
        values ('0123abcd', 'ada@example.org', 'none', 'The Bád Name', 'the bad name')`,
    );
    await start(
      `insert into daily_results values ((now() at time zone 'utc')::date, '0123abcd', 4000, 20000, 'home')`,
    );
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

test.skipIf(!testServer)(
  'a process that would open more lines than the server takes says what to do',
  async () => {
    const { url, drop } = await createDatabase(testServer ?? '');
    await expect(openDatabase({ url, lines: 5000 })).rejects.toThrow('Set DATABASE_LINES to fewer');
    await drop();
  },
);
