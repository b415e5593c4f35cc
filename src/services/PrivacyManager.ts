import { AppConstants } from '@/core/build/AppConstants';
import { AppSettings } from '@/core/settings/AppSettings';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { User } from '@/data/userdata/User';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { Logger } from '@/platform/logger';
import { openShareSheet, saveFile } from '@/platform/share';
import type { GetState } from '@/store/store';
import { DialogsManager } from './DialogsManager';

type Action = () => void;

const ADULT_AGE = 16;

/** Checks the player's age before an action leads out of the app. */
export const PrivacyManager = {
  initialize: (_getState: GetState): true => true,

  /** Null while the year of birth is unknown. */
  getIsChild(): boolean | null {
    const age = AppSettings.getAge();
    return age === null ? null : age < ADULT_AGE;
  },

  /**
   * Use it for everything that opens or sends something outside the app. Only the children's edition asks for the age.
   */
  showForcedAgeGate(action: Action, onRefused?: Action): void {
    if (AppConstants.getChildProtectionEnabled()) PrivacyManager.showAgeGate(action, onRefused);
    else action();
  },

  showAgeGate(action: Action, onRefused?: Action): void {
    if (!AppConstants.getChildProtectionEnabled() && PrivacyManager.getIsChild() === false) action();
    else DialogsManager.showAgeGate(action, onRefused ?? null);
  },

  /** Runs or refuses the waiting action once the player has entered a year of birth. */
  confirmAgeGate(): void {
    if (PrivacyManager.getIsChild()) DialogsManager.callFailCallback();
    else DialogsManager.callSuccessCallback();
    DialogsManager.hideAgeGate();
  },

  getUseCloudData: () => AppSettings.getCloudData() === true,

  /** Gives the player a file with everything that the app has stored about them. */
  async exportData(): Promise<void> {
    try {
      const plain = (records: Iterable<{ toJSON(): object }>) => Array.from(records, (each) => each.toJSON());
      const titles = (records: Iterable<{ uuid: string; title: string }>) =>
        Array.from(records, ({ uuid, title }) => ({ uuid, title }));
      const data = {
        categories: titles(QVStaticCategory.getAll()),
        locations: titles(QVStaticLocation.getAll()),
        users: plain(User.getAll()),
        categories_gamedata: plain(UserdataCategory.getAll()),
        locations_gamedata: plain(UserdataLocation.getAll()),
      };
      const file = new File([JSON.stringify(data)], 'GameData.json', { type: 'application/json' });
      if (!(await openShareSheet({ files: [file], text: 'Game Data' }))) saveFile(file);
    } catch (error) {
      Logger.log('[PRIVACY] exportData:error', error);
    }
  },
};
