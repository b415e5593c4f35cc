import { DATA_LANGUAGES, getDataDeviceLanguage } from '@/localisation/localizedString';
import { today } from '@/platform/clock';
import { flag, oneOf, optional, setting, text } from '../kinds';
import { SettingsManager } from '../SettingsManager';
import { accessors as backup } from './backup';
import { accessors as daily } from './daily';
import { changeJourney, moveJourney } from './journey';

// Who plays, how old, and in which language.
const preferences = SettingsManager.define('preference', {
  /** The database with the progress, once the first one could neither be opened nor moved away. */
  USERDATA_NAME: optional(text),
  /** The cloud credentials moved from the device to the current profile. */
  ACCOUNT_LINK_MIGRATED: setting(flag, false),
  /** Four digits. */
  BIRTHYEAR: optional(text),
  /** Null: the device's. */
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
    if (getCurrentUserID() === from) setId(to);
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
