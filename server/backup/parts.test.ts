import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Database, openDatabase } from '../database/database';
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
const open = async (since: number) => {
  const records = new KeptRecords(database, 'ada');
  await records.load([], since);
  return records;
};

test('a record comes back with what each device has of it, and only if it is new', async () => {
  const record = {
    data: { combinedRepetitions: 3 },
    stamp: 5,
    known: {
      phone: { before: null, answered: { combinedRepetitions: 3 }, stamp: 5 },
      tablet: { before: { combinedRepetitions: 1 }, answered: { combinedRepetitions: 2 }, stamp: 4 },
    },
  };
  const records = await open(0);
  records.set(france, record);
  await records.store();
  expect((await open(4)).all).toEqual([[france, record]]);
  expect((await open(5)).all).toEqual([]);

  // Old rows contain plain text, as the migration wrote them.
  const text = JSON.stringify({ [france]: record });
  await database.query(`update backup_parts set content = convert_to($1, 'UTF8')`, [text]);
  expect((await open(0)).all).toEqual([[france, record]]);
});

test('nobody leaves more than a process can read, however small it gets when it is packed', async () => {
  const records = await open(0);
  records.set(france, { data: { text: 'x'.repeat(41_000_000) }, stamp: 1, known: {} });
  await expect(records.store()).rejects.toMatchObject({ code: 'resource-exhausted' });

  // The names of all profiles are read and written with each change.
  const profiles = Array.from({ length: 1001 }, (_, at) => keyOf(`profile ${at}`, 'locations', 'france'));
  const uploads = new Map(profiles.map((key) => [key, { combinedRepetitions: 1 }]));
  const request = { uploads, lastUpdate: 0, device: 'phone', missed: [], deleted: [] };
  const merging = database.transaction((sql) => mergeDevice(sql, 'ada', request));
  await expect(merging).rejects.toMatchObject({ code: 'resource-exhausted' });
});

test('a device deletes one profile and goes on with another in the same exchange', async () => {
  const answers = (combinedRepetitions: number) => ({ combinedRepetitions, lastPlayedTimestamp: 1 });
  const kid = keyOf('kid', 'locations', 'france');
  const device = { device: 'phone', missed: [], deleted: [] };
  const first = await mergeDevice(database, 'ada', {
    ...device,
    uploads: new Map([
      [france, answers(1)],
      [kid, answers(7)],
    ]),
    lastUpdate: 0,
  });
  await mergeDevice(database, 'ada', {
    ...device,
    uploads: new Map([[france, answers(2)]]),
    lastUpdate: first.lastUpdate,
    deleted: ['kid'],
  });
  const left = (await open(0)).all.map(([key, { data }]) => [key, data]);
  expect(left).toEqual([[france, answers(2)]]);
});
