import { stringUtils } from '../../utils/stringUtils';
import { flag, number, optional, record, setting, text } from '../kinds';
import { SettingsManager } from '../SettingsManager';

const { defaults, get, set, reads, writes } = SettingsManager.define('progress', {
  /** Whether the backup is on; null until the player has decided. */
  CLOUD_DATA: optional(flag),
  CLOUD_DATA_LAST_UPDATE_NEW: setting(number, 0),
  /** Identifies this device among those of the backup account. */
  BACKUP_DEVICE: optional(text),
  /** The ids of profiles that were deleted on this device. False means that the backup has yet to be told. */
  DELETED_PROFILES: setting(record<boolean>, {}),
  /** Whether the remains of profiles that older versions deleted have been cleared away. */
  LEFTOVERS_DELETED: setting(flag, false),
});

export { defaults };

export const accessors = {
  getCloudData: reads('CLOUD_DATA'),
  setCloudData: writes('CLOUD_DATA'),

  /** Created at the first call. */
  getBackupDevice(): string {
    const known = get('BACKUP_DEVICE');
    if (known) return known;
    const device = stringUtils.guid();
    set('BACKUP_DEVICE', device);
    return device;
  },

  getDeletedProfiles: reads('DELETED_PROFILES'),
  setDeletedProfiles: writes('DELETED_PROFILES'),
  addDeletedProfile: (id: string, isKnown: boolean) =>
    set('DELETED_PROFILES', { ...get('DELETED_PROFILES'), [id]: isKnown }),

  getLeftoversDeleted: reads('LEFTOVERS_DELETED'),
  setLeftoversDeleted: writes('LEFTOVERS_DELETED'),

  getCloudDataLastUpdate: reads('CLOUD_DATA_LAST_UPDATE_NEW'),
  /** Ignores an earlier time than the stored one. */
  setCloudDataLastUpdate(stamp: number): void {
    if (stamp > get('CLOUD_DATA_LAST_UPDATE_NEW')) set('CLOUD_DATA_LAST_UPDATE_NEW', stamp);
  },
  resetCloudDataLastUpdate: () => set('CLOUD_DATA_LAST_UPDATE_NEW', 0),
};
