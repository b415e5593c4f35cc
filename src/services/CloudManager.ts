import type { BackupCredentials } from '@shared/records/backup';
import { AppSettings } from '@/core/settings/AppSettings';
import { credentialStore } from '@/platform/credentials';
import { Logger } from '@/platform/logger';
import { isStorageSeparate } from '@/platform/persistentStorage';
import type { Backup } from './backup/Backup';
import { DialogsManager } from './DialogsManager';
import { PrivacyManager } from './PrivacyManager';

let backup: Backup | null = null;

/** Loads the backup's code when it is first needed. */
async function getBackup(): Promise<Backup> {
  const { Backup } = await import('./backup/Backup');
  backup ??= new Backup();
  return backup;
}

/** Backs up the player's progress on the server. */
export const CloudManager = {
  initialize: async (): Promise<boolean> => PrivacyManager.getUseCloudData() && (await getBackup()).start(),

  /** Starts a sync without waiting for its result. */
  async sync(): Promise<void> {
    if (PrivacyManager.getUseCloudData()) void (await getBackup()).sync();
  },

  getCredentials: async (): Promise<BackupCredentials | null> => (await getBackup()).getCredentials(),

  manuallySetCredentials: async (username: string, password: string): Promise<boolean> =>
    (await getBackup()).manuallySetCredentials(username, password),

  async deleteFromCloud(onDeleted?: () => void): Promise<void> {
    (await getBackup()).deleteFromCloud(onDeleted);
  },

  /**
   * Switching on starts the first sync and gives its result. Switching off asks the player first and gives true once it
   * is off.
   */
  async changeCloudStatus(on: boolean): Promise<boolean> {
    if (on) {
      AppSettings.setCloudData(true);
      return (await getBackup()).start();
    }
    return new Promise((resolve) =>
      DialogsManager.showCloudDeactivationPrompt(
        () => {
          AppSettings.setCloudData(false);
          backup?.stop();
          resolve(true);
        },
        () => resolve(false),
      ),
    );
  },

  /**
   * Whether to offer a backup. That is the case only at the very first start, when the device still has the account of
   * an earlier installation, or when the player's progress may be in the browser from which the app was installed.
   */
  async shouldShowCloudActivationPrompt(): Promise<boolean> {
    if (AppSettings.getStartCounter() > 1 || PrivacyManager.getUseCloudData()) return false;
    if (isStorageSeparate()) return true;
    return credentialStore
      .list()
      .then(async (services) => services.length > 0 && (await CloudManager.getCredentials()) !== null)
      .catch((error) => {
        Logger.log('[CLOUD] shouldShowCloudActivationPrompt:error', error);
        return false;
      });
  },
};
