import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { expect, onTestFinished, test, vi } from 'vitest';
import { openDatabase } from './database';

const disk = vi.hoisted(() => ({ free: 1e9 }));
vi.mock('node:fs', async (load) => ({
  ...(await load<typeof import('node:fs')>()),
  statfsSync: () => ({ bavail: disk.free, bsize: 1 }),
}));

test('a full disk refuses what is written, not what is read, until there is room again', async () => {
  const folder = await mkdtemp(`${tmpdir()}/orbisle-room-`);
  const open = () => openDatabase({ folder: `${folder}/postgres` });
  let database = await open();
  onTestFinished(async () => {
    await database.close();
    await rm(folder, { recursive: true });
  });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const write = () =>
    database.transaction((sql) =>
      sql.query(`insert into limits (key, count, until) values (gen_random_uuid(), 1, now())`),
    );
  const count = async () => (await database.query('select 1 from limits')).length;

  await write();
  disk.free = 1000;
  await expect.poll(() => write().catch((error) => error.code)).toBe('unavailable');
  const before = await count();
  await database.close();
  database = await open();
  await expect(write()).rejects.toMatchObject({ code: 'unavailable' });
  disk.free = 1e9;
  await expect.poll(() => write().catch((error) => error.code)).toEqual([]);
  expect(await count()).toBe(before + 1);
});
