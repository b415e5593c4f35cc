import { AlertManager } from '@/core/AlertManager';
import { localizedString } from '@/localisation/localizedString';

function refuse(): false {
  AlertManager.showError(localizedString('backup_unavailable'));
  return false;
}

/** Backup of the player's progress. It isn't built yet: nothing is ever sent or found. */
export const CloudManager = {
  initialize: async () => false,
  sync: async () => false,
  shouldShowCloudActivationPrompt: async () => false,
  getCredentials: async () => null,
  changeCloudStatus: async (_on: boolean) => refuse(),
  manuallySetCredentials: async (_username: string, _password: string) => refuse(),
  deleteFromCloud: (_onDeleted?: () => void) => {
    refuse();
  },
};
