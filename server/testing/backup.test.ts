import { createHash } from 'node:crypto';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { databases } from '@/data/databases';
import { dataHooks } from '@/data/hooks';
import { answer } from '@/data/testing/answer';
import { openProgress, openWorld } from '@/data/testing/fixture';
import { BackupState } from '@/data/userdata/BackupState';
import { User } from '@/data/userdata/User';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import type { Database } from '@/platform/database';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { Backup } from '@/services/backup/Backup';
import { readParts } from '../backup/account';
import { KeptRecords } from '../backup/parts';
import { readSettings } from '../settings';
import { startBackend, until } from './backend';

// The app's own backup against a real server: a phone and a tablet of one player.

const secrets = vi.hoisted(() => ({ store: new Map<string, object>(), isBroken: false }));
vi.mock('@/platform/credentials', () => ({
  credentialStore: {
    async get(service: string) {
      if (secrets.isBroken) throw new Error('locked');
      return secrets.store.get(service) ?? null;
    },
    set: async (service: string, value: object) => void secrets.store.set(service, value),
    remove: async (service: string) => void secrets.store.delete(service),
    list: async () => [...secrets.store.keys()],
  },
}));

let backend: Awaited<ReturnType<typeof startBackend>>;
const { RELEASE } = AppConstants.CONFIGURATION.API;

beforeAll(async () => {
  backend = await startBackend();
  AppConstants.CONFIGURATION.API.RELEASE = backend.address;
  await openWorld();
});
afterAll(async () => {
  AppConstants.CONFIGURATION.API.RELEASE = RELEASE;
  await backend.stop();
});

interface Device {
  backup: Backup;
  progress: Database | null;
  secrets: Map<string, object>;
  /** The current one. */
  profile: string | null;
}

/** The profile has the id that older versions gave it on every device. */
async function openDevice(name: string): Promise<Device> {
  await openProgress();
  const profile = User.createUser('defaultuser', name)?.uuid ?? null;
  return { backup: new Backup(), progress: databases.userdataRealm, secrets: new Map(), profile };
}

let used: Device | null = null;

function use(device: Device): Device {
  if (used) used.profile = AppSettings.getCurrentUserID();
  used = device;
  AppSettings.setCurrentUserID(device.profile);
  databases.userdataRealm = device.progress;
  secrets.store = device.secrets;
  AppSettings.setCloudData(true);
  // Each device needs its own name.
  vi.spyOn(AppSettings, 'getBackupDevice').mockReturnValue(`device ${devices.indexOf(device)}`);
  return device;
}

let devices: Device[];
const choose = (name: string) =>
  User.switchUser(User.getAll().items.find(({ username }) => username === name)?.uuid ?? '');
const names = () => User.getAll().items.map(({ username }) => username);
const count = (place: string) => UserdataLocation.getForLocation(place, false)?.combinedRepetitions ?? 0;

/** Moves a device to the backup account of another one. */
async function join(device: Device, other: Device): Promise<void> {
  const account = await other.backup.getCredentials();
  use(device);
  await device.backup.manuallySetCredentials(account?.username ?? '', account?.password ?? '');
}

beforeEach(async () => {
  used = null;
  AppSettings.setDeletedProfiles({});
  devices = [await openDevice('Ada'), await openDevice('Bo')];
});

test('two people stay two when a backup comes to the tablet of another one, and one plays on both devices', async () => {
  const [phone, tablet] = devices;
  use(phone);
  answer('france');
  answer('france');
  expect(await phone.backup.sync()).toBe(true);
  const account = await phone.backup.getCredentials();

  use(tablet);
  answer('france');
  answer('italy');
  expect(await tablet.backup.manuallySetCredentials(account?.username ?? '', account?.password ?? '')).toBe(
    true,
  );
  expect(names()).toEqual(['Ada', 'Bo']);
  expect([count('france'), count('italy')]).toEqual([1, 1]);
  choose('Ada');
  answer('france');
  answer('italy');
  await tablet.backup.sync();

  use(phone);
  answer('italy');
  expect(await phone.backup.sync()).toBe(true);
  expect(names()).toEqual(['Ada', 'Bo']);
  expect([count('france'), count('italy')]).toEqual([3, 2]);
});

test('a deleted profile is gone from the backup too, unless another device goes on playing it', async () => {
  const [phone, tablet] = devices;
  use(phone);
  answer('france');
  User.createUser('kid', 'Kid');
  choose('Kid');
  answer('italy');
  answer('spain');
  await phone.backup.sync();
  const account = await phone.backup.getCredentials();
  use(tablet);
  await tablet.backup.manuallySetCredentials(account?.username ?? '', account?.password ?? '');

  use(phone);
  User.getById('kid')?.deleteUser();
  await phone.backup.sync();
  const keys = async () => {
    const parts = await readParts(backend.database, account?.username ?? '', { numbers: [], since: -1 });
    return new KeptRecords(parts).all.filter(([key]) => key.includes('kid'));
  };
  expect(await keys()).toEqual([]);

  use(tablet);
  choose('Kid');
  answer('italy');
  await tablet.backup.sync();
  await tablet.backup.sync();
  // The tablet has uploaded all of the profile, not only what is new.
  expect((await keys()).map(([key]) => key).join()).toContain('spain');
  use(phone);
  await phone.backup.sync();
  expect(names()).toEqual(['Ada', 'Bo']);
  // The phone has told only once that it deleted the profile.
  await phone.backup.sync();
  expect(await keys()).not.toEqual([]);
});

test('an online account that two devices linked to two profiles stays with one of them', async () => {
  const [phone, tablet] = devices;
  vi.spyOn(FirebaseManager, 'switchToProfile').mockImplementation(async (id) => {
    User.switchUser(id);
    return true;
  });
  use(phone);
  answer('france');
  User.setFirebaseUid(User.getCurrentId(), 'account');
  await phone.backup.sync();
  use(tablet);
  answer('italy');
  User.setFirebaseUid(User.getCurrentId(), 'account');
  await join(tablet, phone);
  for (const device of [phone, tablet, phone, tablet]) {
    use(device);
    User.incrementLevelsCompleted(1);
    await device.backup.sync();
    expect(User.getCurrentUser()?.username).toBe('Ada');
    expect(User.getAll().items.map(({ firebaseUid }) => firebaseUid)).toEqual(['account', null]);
  }
});

test('a profile that is signed out on one device stays so, while the other device goes on', async () => {
  const [phone, tablet] = devices;
  use(phone);
  answer('france');
  await phone.backup.sync();
  await join(tablet, phone);
  choose('Ada');
  use(phone);
  User.setFirebaseUid(User.getCurrentId(), 'account');
  await phone.backup.sync();
  use(tablet);
  const told = vi.spyOn(dataHooks, 'profileChanged');
  await tablet.backup.sync();
  expect(User.getCurrentUser()?.firebaseUid).toBe('account');
  expect(told).toHaveBeenCalled();

  use(phone);
  User.setFirebaseUid(User.getCurrentId(), null);
  await phone.backup.sync();
  use(tablet);
  await tablet.backup.sync();
  User.incrementLevelsCompleted(1);
  await tablet.backup.sync();
  expect(User.getCurrentUser()?.firebaseUid).toBe('account');
  use(phone);
  await phone.backup.sync();
  expect([User.getCurrentUser()?.levelsCompleted, User.getCurrentUser()?.firebaseUid]).toEqual([1, null]);
});

test('a new installation goes on as the profile that the backup brings', async () => {
  const [phone, tablet] = devices;
  use(phone);
  answer('france');
  await phone.backup.sync();
  tablet.secrets = phone.secrets;
  use(tablet);
  User.getCurrentUser()?.changeUsername('Default User');
  User.changeId('defaultuser', 'new');
  const said = vi.spyOn(AlertManager, 'showSuccess');
  expect(await tablet.backup.sync()).toBe(true);
  expect([names(), count('france')]).toEqual([['Ada'], 1]);
  expect(said).toHaveBeenCalledWith('Welcome back, Ada! 1 place was restored.');
});

test('whoever enters their name again on a second device goes on there, and the first one hears nothing of it', async () => {
  const [phone, tablet] = devices;
  use(phone);
  answer('france');
  User.createUser('kid', 'Kid');
  await phone.backup.sync();
  use(tablet);
  User.changeId('defaultuser', 'new');
  User.getCurrentUser()?.changeUsername('Ada');
  await join(tablet, phone);
  expect([names(), User.getCurrentUser()?.username, count('france')]).toEqual([['Ada', 'Kid'], 'Ada', 1]);
  use(phone);
  await phone.backup.sync();
  expect(names()).toEqual(['Ada', 'Kid']);
});

test('an exchange that comes due while the player moves to another account waits for the new one', async () => {
  const [phone, tablet] = devices;
  use(phone);
  answer('france');
  await phone.backup.sync();
  const account = await phone.backup.getCredentials();

  use(tablet);
  answer('italy');
  await tablet.backup.sync();
  const moving = tablet.backup.manuallySetCredentials(account?.username ?? '', account?.password ?? '');
  answer('spain');
  void tablet.backup.sync();
  expect(await moving).toBe(true);

  use(phone);
  await phone.backup.sync();
  expect(['france', 'italy', 'spain'].map(count)).toEqual([1, 0, 0]);
  choose('Bo');
  expect(['france', 'italy', 'spain'].map(count)).toEqual([0, 1, 1]);
});

test('nobody gets in with a wrong password, and an unreadable store makes no new account', async () => {
  const [phone, tablet] = devices;
  use(phone);
  await phone.backup.sync();
  const account = await phone.backup.getCredentials();
  use(tablet);
  expect(await tablet.backup.manuallySetCredentials(account?.username ?? '', 'guessed')).toBe(false);
  expect(await tablet.backup.manuallySetCredentials('nobody', 'guessed')).toBe(false);
  expect(tablet.secrets.size).toBe(0);
  secrets.isBroken = true;
  expect(await tablet.backup.sync()).toBe(false);
  secrets.isBroken = false;
  expect(tablet.secrets.size).toBe(0);
});

test('a sync that fails changes nothing, and the next one makes up for it', async () => {
  const [phone, tablet] = devices;
  use(phone);
  await phone.backup.sync();
  const account = await phone.backup.getCredentials();
  answer('france');
  const question = vi.spyOn(AlertManager, 'showConfirm');
  for (const failure of [Response.error(), new Response('{}', { status: 503 }), new Response('{}')]) {
    vi.stubGlobal('fetch', async () => failure);
    expect(await phone.backup.sync()).toBe(false);
  }
  // What the server still has can be deleted later.
  const [onDeleted, showError] = [vi.fn(), vi.spyOn(AlertManager, 'showError')];
  vi.stubGlobal('fetch', async () => Response.error());
  phone.backup.deleteFromCloud(onDeleted);
  await until(() => showError.mock.calls.length > 0);
  expect(onDeleted).not.toHaveBeenCalled();
  const send = vi.fn();
  vi.stubGlobal('fetch', send);
  AppSettings.setCloudData(false);
  expect([await phone.backup.sync(), send.mock.calls]).toEqual([false, []]);
  AppSettings.setCloudData(true);
  vi.unstubAllGlobals();
  expect([AppSettings.getCloudData(), question.mock.calls]).toEqual([true, []]);
  expect(await phone.backup.getCredentials()).toEqual(account);
  expect(await phone.backup.sync()).toBe(true);
  use(tablet);
  await tablet.backup.manuallySetCredentials(account?.username ?? '', account?.password ?? '');
  choose('Ada');
  expect(count('france')).toBe(1);
});

test('nobody keeps the server busy by asking for a large backup again and again', async () => {
  const [phone] = devices;
  use(phone);
  answer('france');
  await phone.backup.sync();
  const account = await phone.backup.getCredentials();
  const askForAll = async () => {
    await backend.database.query('update backup_parts set size = 200000000 where username = $1', [
      account?.username,
    ]);
    BackupState.forget(account?.username ?? '');
    return phone.backup.sync();
  };
  expect([await askForAll(), await askForAll()]).toEqual([true, false]);
});

test.each([1, 3000])('an upload of %i records is stored, unless it was damaged', async (records) => {
  const location = { text: 'x'.repeat(90) };
  const locations = Object.fromEntries(Array.from({ length: records }, (_, at) => [`${at}`, location]));
  const [userdata, username, password] = [{ me: { locations } }, `player ${records}`, 'secret'];
  const upload = async (secret: string) => {
    const signed = JSON.stringify(userdata) + username + password + secret;
    const hash = createHash('md5').update(signed).digest('hex');
    const body = JSON.stringify({ userdata, lastUpdate: 0, username, password, hash });
    return (await fetch(`${backend.address}/sync`, { method: 'POST', body })).json();
  };
  expect(await upload('another')).toMatchObject({ code: 'invalid-argument' });
  const reply = await upload(readSettings({}).userdataSecret);
  expect(Object.keys(reply.userdata.me.locations)).toHaveLength(records);
});

test('a deletion leaves nothing behind, and no other device brings it back', async () => {
  const [phone, tablet] = devices;
  use(phone);
  answer('france');
  await phone.backup.sync();
  const account = await phone.backup.getCredentials();
  use(tablet);
  await tablet.backup.manuallySetCredentials(account?.username ?? '', account?.password ?? '');
  use(phone);
  await new Promise<void>((resolve) => phone.backup.deleteFromCloud(resolve));
  use(tablet);
  answer('italy');
  const ask = vi.spyOn(AlertManager, 'showConfirm').mockImplementation(() => {});
  expect(await tablet.backup.sync()).toBe(false);
  expect(AppSettings.getCloudData()).toBe(false);
  for (const table of ['accounts', 'parts']) {
    const rows = await backend.database.query(`select * from backup_${table} where username = $1`, [
      account?.username,
    ]);
    expect(rows).toEqual([]);
  }

  // The player is told that the account is gone and can begin a new one.
  const [, , startAnew] = ask.mock.calls[0];
  startAnew();
  const fresh = await until(() => tablet.backup.getCredentials());
  const find = 'select 1 from backup_accounts where username = $1';
  await until(async () => (await backend.database.query(find, [fresh.username])).length);
  tablet.backup.stop();
});
