import { vi } from 'vitest';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { databases } from '@/data/databases';
import { openProgress } from '@/data/testing/fixture';
import { type Credential, credentialStore } from '@/platform/credentials';
import type { Database } from '@/platform/database';
import { Backup } from '@/services/backup/Backup';

/** The settings that devices mustn't share. */
const OWN = [
  'CURRENT_USER_ID',
  'CLOUD_DATA',
  'CLOUD_DATA_LAST_UPDATE_NEW',
  'BACKUP_DEVICE',
  'DELETED_PROFILES',
] as const;

/** One of several devices that run the app's own code in this process, in turns. */
export interface BackupDevice {
  backup: Backup;
  progress: Database | null;
  settings: Map<(typeof OWN)[number], unknown>;
  /** The secure store. */
  secrets: Map<string, Credential>;
}

let used: BackupDevice | null = null;

/** Makes the app run on this device. */
export function use(device: BackupDevice): void {
  if (used) for (const key of OWN) used.settings.set(key, SettingsManager.getValue(key));
  used = device;
  for (const key of OWN) SettingsManager.setValue(key, device.settings.get(key) as undefined);
  databases.userdataRealm = device.progress;
}

/** A device without progress, on which the backup is on. */
export async function openDevice(secrets = new Map<string, Credential>()): Promise<BackupDevice> {
  await openProgress();
  const { userdataRealm: progress } = databases;
  const settings = new Map([['CLOUD_DATA', true]]) as BackupDevice['settings'];
  settings.set('DELETED_PROFILES', []).set('CLOUD_DATA_LAST_UPDATE_NEW', 0);
  const device = { backup: new Backup(), progress, settings, secrets };
  use(device);
  return device;
}

/** Takes all progress from a device, and the settings that are stored with it. The secure store stays. */
export async function reset(device: BackupDevice): Promise<void> {
  const { progress, settings } = await openDevice();
  Object.assign(device, { progress, settings });
  use(device);
}

vi.spyOn(credentialStore, 'get').mockImplementation(async (service) => used?.secrets.get(service) ?? null);
vi.spyOn(credentialStore, 'set').mockImplementation(async (service, value) => {
  used?.secrets.set(service, value);
});
vi.spyOn(credentialStore, 'remove').mockImplementation(async (service) => {
  used?.secrets.delete(service);
});
vi.spyOn(credentialStore, 'list').mockImplementation(async () => [...(used?.secrets.keys() ?? [])]);
