import type { BackupCredentials } from '@shared/records/backup';
import { AppSettings } from '@/core/settings/AppSettings';
import { credentialStore } from '@/platform/credentials';
import { Logger } from '@/platform/logger';
import type { Backup } from './backup/Backup';
import { DialogsManager } from './DialogsManager';
import { PrivacyManager } from './PrivacyManager';

let backup: Backup | null = null;

/** Its code loads for those who use it. */
async function getBackup(): Promise<Backup> {
  const { Backup } = await import('./backup/Backup');
  backup ??= new Backup();
  return backup;
}

/** The backup of the player's progress on the server. */
export const CloudManager = {
  initialize: async (): Promise<boolean> => PrivacyManager.getUseCloudData() && (await getBackup()).start(),

  /** Begins an exchange; nobody hears what it comes to. */
  async sync(): Promise<void> {
    if (PrivacyManager.getUseCloudData()) void (await getBackup()).sync();
  },

  getCredentials: async (): Promise<BackupCredentials | null> => (await getBackup()).getCredentials(),

  manuallySetCredentials: async (username: string, password: string): Promise<boolean> =>
    (await getBackup()).manuallySetCredentials(username, password),

  async deleteFromCloud(onDeleted?: () => void): Promise<void> {
    (await getBackup()).deleteFromCloud(onDeleted);
  },

  /** Gives the first exchange's result when switched on. Switching off asks first, and is true once it is off. */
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

  /** At the very first start only, if the device still has the account of an earlier installation. */
  async shouldShowCloudActivationPrompt(): Promise<boolean> {
    if (AppSettings.getStartCounter() > 1 || PrivacyManager.getUseCloudData()) return false;
    return credentialStore
      .list()
      .then(async (services) => services.length > 0 && (await CloudManager.getCredentials()) !== null)
      .catch((error) => {
        Logger.log('[CLOUD] shouldShowCloudActivationPrompt:error', error);
        return false;
      });
  },
};
