import { DATA_LANGUAGES, getDataDeviceLanguage } from '@/localisation/localizedString';
import { today } from '@/platform/clock';
import { flag, oneOf, optional, setting, text } from '../kinds';
import { SettingsManager } from '../SettingsManager';
import { accessors as backup } from './backup';
import { accessors as daily } from './daily';
import { changeJourney, moveJourney } from './journey';

// The player's profile, age and language.
const preferences = SettingsManager.define('preference', {
  /** The name of the progress database. It is set only when the usual one could neither be opened nor renamed. */
  USERDATA_NAME: optional(text),
  /** Whether the account of the whole device has been moved to a profile, as newer versions need it. */
  ACCOUNT_LINK_MIGRATED: setting(flag, false),
  /** Four digits. */
  BIRTHYEAR: optional(text),
  /** Null means the device's language. */
  DATA_LANGUAGE: optional(oneOf(DATA_LANGUAGES)),
});

const current = SettingsManager.define('progress', {
  CURRENT_USER_ID: optional(text),
});

export const defaults = { ...preferences.defaults, ...current.defaults };

const { get, reads, writes } = preferences;
const getCurrentUserID = current.reads('CURRENT_USER_ID');
const setId = current.writes('CURRENT_USER_ID');

const getBirthyear = () => Number(get('BIRTHYEAR')) || null;

export const accessors = {
  getCurrentUserID,
  setCurrentUserID(id: string | null): void {
    changeJourney(getCurrentUserID(), id);
    setId(id);
  },
  resetCurrentUserID: () => accessors.setCurrentUserID(null),
  /** Deletes all settings of a deleted profile. */
  forgetProfile(id: string): void {
    moveJourney(id, null);
    daily.setDailySession(id, null);
    backup.setDeletedProfiles([...backup.getDeletedProfiles(), id]);
  },

  getUserdataName: reads('USERDATA_NAME'),
  setUserdataName: writes('USERDATA_NAME'),

  getAccountLinkMigrated: reads('ACCOUNT_LINK_MIGRATED'),
  setAccountLinkMigrated: writes('ACCOUNT_LINK_MIGRATED'),

  getBirthyear,
  setBirthyear: writes('BIRTHYEAR'),
  /** The difference of the years. The birthday is unknown. */
  getAge(): number | null {
    const birthyear = getBirthyear();
    return birthyear === null ? null : today().getFullYear() - birthyear;
  },

  /** The language of place names. */
  getDataLanguage: () => get('DATA_LANGUAGE') ?? getDataDeviceLanguage(),
  setDataLanguage: writes('DATA_LANGUAGE'),
};
