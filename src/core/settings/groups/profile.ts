import { DATA_LANGUAGES, getDataDeviceLanguage } from '@/localisation/localizedString';
import { today } from '@/platform/clock';
import { flag, oneOf, optional, setting, text } from '../kinds';
import { SettingsManager } from '../SettingsManager';
import { accessors as backup } from './backup';
import { accessors as daily } from './daily';
import { changeJourney, moveJourney } from './journey';

// Who plays, how old, and in which language.
const { defaults, get, set, reads, writes } = SettingsManager.define('preference', {
  CURRENT_USER_ID: optional(text),
  /** The database with the progress, once the first one could neither be opened nor moved away. */
  USERDATA_NAME: optional(text),
  /** The cloud credentials moved from the device to the current profile. */
  ACCOUNT_LINK_MIGRATED: setting(flag, false),
  /** Four digits. */
  BIRTHYEAR: optional(text),
  /** Null: the device's. */
  DATA_LANGUAGE: optional(oneOf(DATA_LANGUAGES)),
});

export { defaults };

const getBirthyear = () => Number(get('BIRTHYEAR')) || null;

export const accessors = {
  getCurrentUserID: reads('CURRENT_USER_ID'),
  setCurrentUserID(id: string | null): void {
    changeJourney(get('CURRENT_USER_ID'), id);
    set('CURRENT_USER_ID', id);
  },
  resetCurrentUserID: () => accessors.setCurrentUserID(null),
  /** Deletes what the settings hold of a profile. The backup hears of it. */
  forgetProfile(id: string): void {
    moveJourney(id, null);
    daily.setDailySession(id, null);
    backup.addDeletedProfile(id);
  },
  /** Moves what the settings hold of a profile to its new id. */
  changeProfileId(from: string, to: string): void {
    moveJourney(from, to);
    daily.setDailySession(to, daily.getDailySession(from));
    daily.setDailySession(from, null);
    // The journey under way stays the current profile's.
    if (get('CURRENT_USER_ID') === from) set('CURRENT_USER_ID', to);
  },

  getUserdataName: reads('USERDATA_NAME'),
  setUserdataName: writes('USERDATA_NAME'),

  getAccountLinkMigrated: reads('ACCOUNT_LINK_MIGRATED'),
  setAccountLinkMigrated: writes('ACCOUNT_LINK_MIGRATED'),

  getBirthyear,
  setBirthyear: writes('BIRTHYEAR'),
  /** By calendar years alone, as nothing more is asked. */
  getAge(): number | null {
    const birthyear = getBirthyear();
    return birthyear === null ? null : today().getFullYear() - birthyear;
  },

  /** The language of place names. */
  getDataLanguage: () => get('DATA_LANGUAGE') ?? getDataDeviceLanguage(),
  setDataLanguage: writes('DATA_LANGUAGE'),
};
