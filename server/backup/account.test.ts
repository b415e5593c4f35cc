import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import type { BackupRecord, SyncReply } from '../../shared/records/backup';
import { type Database, openDatabase } from '../database/database';
import { changeAccount, readParts } from './account';
import { mergeDevice } from './mergeDevice';
import { KeptRecords } from './parts';
import { keyOf } from './sync';

let database: Database;
beforeAll(async () => {
  database = await openDatabase({});
});
afterAll(() => database.close());
beforeEach(async () => {
  await database.query(`delete from backup_accounts`);
  await database.query(`insert into backup_accounts (username, password) values ('ada', 'none')`);
});

const france = keyOf('profile', 'locations', 'france');
const every = { numbers: [], since: -1 };
const read = async (since = -1) => new KeptRecords(await readParts(database, 'ada', { ...every, since })).all;

/** Syncs a device of Ada's, as if it had sent this. */
async function sync(
  uploads: Record<string, BackupRecord>,
  more: Partial<Parameters<typeof mergeDevice>[1]> = {},
  whileMerging = async () => {},
): Promise<SyncReply> {
  const request = { lastUpdate: 0, device: 'phone', missed: [], deleted: [], ...more };
  const reply = await changeAccount(database, 'ada', every, async (account) => {
    const merged = mergeDevice(account, { ...request, uploads: new Map(Object.entries(uploads)) });
    await whileMerging();
    return { ...merged, reply: JSON.stringify(merged.reply) };
  });
  return JSON.parse(reply);
}

test('a record comes back with what each device has of it, and only if it is new', async () => {
  await sync({ [france]: { combinedRepetitions: 1 } }, { device: 'tablet' });
  const { lastUpdate } = await sync({ [france]: { combinedRepetitions: 2 } });
  const [[, record]] = await read();
  expect(record).toMatchObject({
    data: { combinedRepetitions: 3 },
    stamp: lastUpdate,
    known: {
      phone: { before: { combinedRepetitions: 2 }, answered: { combinedRepetitions: 3 } },
      tablet: { before: { combinedRepetitions: 1 }, answered: { combinedRepetitions: 1 } },
    },
  });
  expect(await read(lastUpdate - 1)).toHaveLength(1);
  expect(await read(lastUpdate)).toEqual([]);

  // Old rows contain plain text, as the migration wrote them.
  const text = JSON.stringify({ [france]: record });
  await database.query(`update backup_parts set content = convert_to($1, 'UTF8')`, [text]);
  expect(await read()).toEqual([[france, record]]);
});

test('nobody leaves more than a process can read, however small it gets when it is packed', async () => {
  const full = { code: 'resource-exhausted' };
  await expect(sync({ [france]: { text: 'x'.repeat(41_000_000) } })).rejects.toMatchObject(full);
  expect(await read()).toEqual([]);

  // The names of all profiles are read and written with each change.
  const profiles = Array.from({ length: 1001 }, (_, at) => keyOf(`profile ${at}`, 'locations', 'france'));
  const uploads = Object.fromEntries(profiles.map((key) => [key, { combinedRepetitions: 1 }]));
  await expect(sync(uploads)).rejects.toMatchObject(full);
});

const answers = (combinedRepetitions: number) => ({ combinedRepetitions, lastPlayedTimestamp: 1 });

test('a device deletes one profile and goes on with another in the same exchange', async () => {
  const kid = keyOf('kid', 'locations', 'france');
  const { lastUpdate } = await sync({ [france]: answers(1), [kid]: answers(7) });
  await sync({ [france]: answers(2) }, { lastUpdate, deleted: ['kid'] });
  expect((await read()).map(([key, { data }]) => [key, data])).toEqual([[france, answers(2)]]);
});

test('what a device could not store of the last reply comes again, though nothing has changed since', async () => {
  const italy = keyOf('profile', 'locations', 'italy');
  await sync({ [france]: answers(1), [italy]: answers(2) }, { device: 'tablet' });
  const { lastUpdate } = await sync({});
  expect((await sync({}, { lastUpdate })).userdata).toEqual({});
  const { userdata } = await sync({}, { lastUpdate, missed: ['france'] });
  expect(userdata.profile.locations).toMatchObject({ france: answers(1) });
  expect(userdata.profile.locations).not.toHaveProperty('italy');
});

test.each([
  ['has uploaded', { [france]: answers(2) }, 3],
  // It changes only what the account knows of that device.
  ['has only asked', {}, 1],
])('a merge begins anew when another device %s meanwhile', async (_, uploads, count) => {
  await sync({ [france]: answers(1) });
  let merges = 0;
  const meanwhile = async () => {
    if (++merges === 1) await sync(uploads, { device: 'tablet' });
  };
  await sync({}, { device: 'laptop' }, meanwhile);
  expect(merges).toBe(2);
  const [[, { data, known }]] = await read();
  expect(data).toMatchObject({ combinedRepetitions: count });
  expect(Object.keys(known).sort()).toEqual(['laptop', 'phone', 'tablet']);
});

test('an upload that its device has given up and repeated takes nothing back', async () => {
  const { lastUpdate } = await sync({ [france]: answers(1) });
  let merges = 0;
  const repeat = async () => {
    if (++merges === 1) await sync({ [france]: answers(3) }, { lastUpdate });
  };
  const late = sync({ [france]: answers(2) }, { lastUpdate }, repeat);
  await expect(late).rejects.toMatchObject({ code: 'unavailable' });
  const [[, { data }]] = await read();
  expect(data).toMatchObject({ combinedRepetitions: 3 });
});
