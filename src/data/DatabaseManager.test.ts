// @vitest-environment happy-dom
import 'fake-indexeddb/auto';
import { openDB } from 'idb';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { AppSettings } from '@/core/settings/AppSettings';
import { openDatabase, pack, renameDatabase } from '@/platform/database';
import { files } from '@/platform/files';
import { makeLocks } from '@/platform/testing/locks';
import { DatabaseManager, realmOpenWithRetry } from './DatabaseManager';
import { databases } from './databases';
import { bringBackProgress, getFormerProgress } from './formerProgress';
import { QVStaticCategory } from './static/QVStaticCategory';
import { QVStaticLocation } from './static/QVStaticLocation';
import { OutlineRecord } from './static/schemas';
import { answer } from './testing/answer';
import { openWorld } from './testing/fixture';
import { User } from './userdata/User';
import { UserdataLocation } from './userdata/UserdataLocation';

/** The packaged files by name; reading any other one fails. */
let packaged: Record<string, ArrayBuffer | string>;

beforeEach(async () => {
  vi.stubGlobal('indexedDB', new IDBFactory());
  vi.stubGlobal('navigator', { locks: makeLocks() });
  vi.stubGlobal('fetch', async (address: string) => {
    const content = packaged[address.slice(1)];
    return content === undefined ? Response.error() : new Response(content);
  });
  await openWorld();
  const world = DatabaseManager.getStaticRealm();
  if (world) packaged = { staticdataversion: '1', StaticData: pack(world) };
  await restart();
  await files.delete('/documents');
  AppSettings.setCurrentUserID('me');
  AppSettings.setUserdataName(null);
});

afterEach(async () => {
  await restart();
  vi.unstubAllGlobals();
});

async function restart(): Promise<void> {
  // The copy of the world is stored in the background.
  await expect.poll(() => Reflect.get(DatabaseManager, 'newWorld')).toBeNull();
  await databases.userdataRealm?.close();
  databases.userdataRealm = null;
  databases.staticRealm = null;
}

const scoreOfFrance = () => UserdataLocation.getForLocation('france', false)?.combinedScore;

test('both open, and what was answered is there again after a restart', async () => {
  await DatabaseManager.initialize();
  answer('france');
  await restart();
  expect(scoreOfFrance()).toBeUndefined();
  await DatabaseManager.initialize();
  expect(scoreOfFrance()).toBe(12);
  expect(QVStaticCategory.getDefault()?.locations.length).toBe(23);
});

test('the database alone knows who plays and what the best scores are', async () => {
  await DatabaseManager.initialize();
  AppSettings.setCurrentUserID('ada');
  AppSettings.setMatchPointBest(250);
  // An older state of the browser's storage, as after a kill.
  localStorage.setItem('CURRENT_USER_ID', '"bo"');
  localStorage.setItem('MATCH_POINT_BEST', '100');
  await restart();
  AppSettings.setMatchPointBest(0);
  await DatabaseManager.initialize();
  expect([AppSettings.getCurrentUserID(), AppSettings.getMatchPointBest()]).toEqual(['ada', 250]);
});

test('what can no longer be read is taken from the backup, also after a restart', async () => {
  await DatabaseManager.initialize();
  answer('france');
  AppSettings.setCloudDataLastUpdate(5);
  const device = AppSettings.getBackupDevice();
  await restart();
  const stored = await openDB(DatabaseManager.getUserdataRealmPath());
  await stored.put('entries', 'garbage', 'UserdataLocation/0');
  stored.close();
  for (let start = 0; start < 2; start++) {
    await DatabaseManager.initialize();
    expect([scoreOfFrance(), AppSettings.getCloudDataLastUpdate()]).toEqual([undefined, 0]);
    expect(AppSettings.getBackupDevice()).not.toBe(device);
    await restart();
  }
});

describe('the packaged world', () => {
  test('is needed for the first start only', async () => {
    await DatabaseManager.initialize();
    await restart();
    packaged = {};
    await DatabaseManager.initialize();
    expect(QVStaticCategory.getDefault()?.title).toBe('Countries in Europe');
  });

  test('is downloaded once when a retry asks for it again', async () => {
    const { fetch } = globalThis;
    const requests = vi.fn(fetch);
    vi.stubGlobal('fetch', requests);
    await Promise.all([DatabaseManager.initializeStaticRealm(), DatabaseManager.initialize()]);
    expect(requests.mock.calls.filter(([address]) => address === '/StaticData')).toHaveLength(1);
  });

  test('is copied again when its version changed', async () => {
    await DatabaseManager.initialize();
    await restart();
    const empty = await openDatabase({ classes: [QVStaticCategory], schemaVersion: 42 });
    packaged = { staticdataversion: '2', StaticData: pack(empty) };
    await DatabaseManager.initialize();
    expect(QVStaticCategory.getAll()).toHaveLength(0);
  });

  test('replaces a damaged copy', async () => {
    await DatabaseManager.initialize();
    await restart();
    await files.write('/documents/StaticData', 'no database');
    await DatabaseManager.initialize();
    expect(QVStaticCategory.getAll()).toHaveLength(5);
  });

  test('leaves progress open when it can not be had', async () => {
    packaged = {};
    await expect(DatabaseManager.initialize()).rejects.toThrow();
    expect(DatabaseManager.getStaticRealm()).toBeNull();
    expect(DatabaseManager.getUserdataRealm()).not.toBeNull();
  });
});

test('nothing is measured without the outlines, which are asked for until they come, and loaded once', async () => {
  await DatabaseManager.initialize();
  databases.outlines = null;
  const measure = () => QVStaticLocation.getById('france')?.getDistanceTo({ latitude: 0, longitude: 0 });
  expect(measure).toThrow();
  await expect(DatabaseManager.openOutlines()).rejects.toThrow();

  packaged.StaticOutlines = pack(await openDatabase({ classes: [OutlineRecord] }));
  const requests = vi.fn(globalThis.fetch);
  vi.stubGlobal('fetch', requests);
  await Promise.all([DatabaseManager.openOutlines(), DatabaseManager.openOutlines()]);
  expect(requests).toHaveBeenCalledTimes(1);
  expect(measure()).toBeGreaterThan(5_000_000);
});

describe('a reset', () => {
  test('begins anew, also for the backup, and deletes nothing', async () => {
    await DatabaseManager.initialize();
    AppSettings.setCurrentUserID('me');
    answer('france');
    const device = AppSettings.getBackupDevice();
    AppSettings.setCloudDataLastUpdate(5);
    await DatabaseManager.resetUserdataRealm();
    expect(User.getAll()).toHaveLength(0);
    expect(scoreOfFrance()).toBeUndefined();
    expect(AppSettings.getCurrentUserID()).not.toBe('me');
    expect(AppSettings.getCloudDataLastUpdate()).toBe(0);
    expect(AppSettings.getBackupDevice()).not.toBe(device);
    expect(await getFormerProgress()).toHaveLength(1);
  });

  test('keeps progress aside that can not be opened, until it is brought back', async () => {
    await DatabaseManager.initialize();
    answer('france');
    await restart();
    const open = vi.spyOn(IDBObjectStore.prototype, 'getAllKeys').mockImplementation(() => {
      throw new Error('broken');
    });
    await expect(DatabaseManager.initialize()).rejects.toThrow('broken');
    open.mockRestore();
    await DatabaseManager.resetUserdataRealm();
    expect(scoreOfFrance()).toBeUndefined();
    answer('italy');

    const [former, ...others] = await getFormerProgress();
    expect(others).toEqual([]);
    await bringBackProgress(former);
    await restart();
    await DatabaseManager.initialize();
    expect(scoreOfFrance()).toBe(12);
    expect(UserdataLocation.getForLocation('italy', false)).toBeNull();
    const [present, ...more] = await getFormerProgress();
    expect([present.date > former.date, more]).toEqual([true, []]);
  });

  test('can give back progress that stayed where it was, as it could not be read for a while', async () => {
    await DatabaseManager.initialize();
    answer('france');
    await restart();
    const { getAllKeys } = IDBObjectStore.prototype;
    const read = vi.spyOn(IDBObjectStore.prototype, 'getAllKeys').mockImplementation(function (
      this: IDBObjectStore,
    ) {
      if (this.transaction.db.name === 'UserData') throw new Error('broken');
      return getAllKeys.call(this);
    });
    await DatabaseManager.resetUserdataRealm();
    expect(scoreOfFrance()).toBeUndefined();
    read.mockRestore();

    const [former, ...others] = await getFormerProgress();
    expect(others).toEqual([]);
    await bringBackProgress(former);
    await restart();
    await DatabaseManager.initialize();
    expect(scoreOfFrance()).toBe(12);
  });
});

test('former progress for which there is no room leaves the present one as it was', async () => {
  await DatabaseManager.initialize();
  answer('france');
  await restart();
  await renameDatabase('UserData', 'UserData 2026-01-02T03:04:05.000Z');
  await DatabaseManager.initialize();
  answer('italy');
  await databases.userdataRealm?.flush();
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError');
  });
  const [former] = await getFormerProgress();
  await expect(bringBackProgress(former)).rejects.toThrow();
  put.mockRestore();
  answer('spain');
  await restart();
  await DatabaseManager.initialize();
  expect(['italy', 'spain'].map((id) => UserdataLocation.getForLocation(id, false)?.combinedScore)).toEqual([
    12, 12,
  ]);
});

test('a reset leads on also when the old progress can neither be opened nor moved', async () => {
  const newer = await openDB('UserData', 99, {
    upgrade: (database) => void database.createObjectStore('other'),
  });
  newer.close();
  await expect(DatabaseManager.initialize()).rejects.toThrow();
  await DatabaseManager.resetUserdataRealm();
  answer('france');
  await restart();
  await DatabaseManager.initialize();
  expect(scoreOfFrance()).toBe(12);
  expect((await indexedDB.databases()).map(({ version }) => version)).toContain(99);
});

test('opening is tried four times, with growing waits', async () => {
  vi.useFakeTimers();
  const open = vi.fn().mockRejectedValue(new Error('busy'));
  const result = expect(realmOpenWithRetry(open)).rejects.toThrow('busy');
  await vi.advanceTimersByTimeAsync(2999);
  expect(open).toHaveBeenCalledTimes(3);
  await vi.advanceTimersByTimeAsync(1);
  await result;
  expect(open).toHaveBeenCalledTimes(4);
  vi.useRealTimers();
});
