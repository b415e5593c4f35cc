import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { databases } from '@/data/databases';
import { answer } from '@/data/testing/answer';
import { openProgress, openWorld } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import type { Database } from '@/platform/database';
import { Backup } from '@/services/backup/Backup';
import { startBackend } from './backend';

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
}

async function openDevice(): Promise<Device> {
  await openProgress();
  User.getCurrentUser();
  return { backup: new Backup(), progress: databases.userdataRealm, secrets: new Map() };
}

function use(device: Device): Device {
  databases.userdataRealm = device.progress;
  secrets.store = device.secrets;
  AppSettings.setCloudData(true);
  // Each device has a name of its own.
  vi.spyOn(AppSettings, 'getBackupDevice').mockReturnValue(`device ${devices.indexOf(device)}`);
  return device;
}

let devices: Device[];
const count = (place: string) => UserdataLocation.getForLocation(place, false)?.combinedRepetitions ?? 0;

beforeEach(async () => {
  AppSettings.setCurrentUserID('defaultuser');
  devices = [await openDevice(), await openDevice()];
});

test('a phone and a tablet play on their own and meet again', async () => {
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
  expect([count('france'), count('italy')]).toEqual([3, 1]);

  use(phone);
  answer('italy');
  expect(await phone.backup.sync()).toBe(true);
  expect([count('france'), count('italy')]).toEqual([3, 2]);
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
  expect(['france', 'italy', 'spain'].map(count)).toEqual([1, 1, 1]);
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
  expect(await tablet.backup.sync()).toBe(false);
  expect(AppSettings.getCloudData()).toBe(false);
  for (const table of ['accounts', 'records', 'known']) {
    const rows = await backend.database.query(`select * from backup_${table} where username = $1`, [
      account?.username,
    ]);
    expect(rows).toEqual([]);
  }
});
