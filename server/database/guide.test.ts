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
    const [takeName, backUp, restore] = await readCommands();
    await start(`insert into accounts (uid, email, password) values ('ada', 'ada@example.org', 'none')`);
    await start(`update accounts set username = 'the bad name'`);
    run(takeName);
    expect(await start('select username from accounts')).toEqual([{ username: null }]);
    run(backUp);
    for (let times = 0; times < 2; times++) {
      await start('create table of_the_new_version (id int)');
      run(restore);
      expect(await start('select uid from accounts')).toEqual([{ uid: 'ada' }]);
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
