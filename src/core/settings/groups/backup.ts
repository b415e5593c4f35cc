import { stringUtils } from '../../utils/stringUtils';
import { flag, list, number, optional, setting, text } from '../kinds';
import { SettingsManager } from '../SettingsManager';

const preferences = SettingsManager.define('preference', {
  /** Whether the backup is on; null until the player has decided. It stays on after a reset, which it can undo. */
  CLOUD_DATA: optional(flag),
});

const { get, set, reads, writes, ...progress } = SettingsManager.define('progress', {
  /** The time of the last change that this device has taken from the backup, by the backup's own clock. */
  CLOUD_DATA_LAST_UPDATE_NEW: setting(number, 0),
  /** Identifies this device among those of the player. It belongs to the progress: both are lost together. */
  BACKUP_DEVICE: optional(text),
  /** The ids of profiles that were deleted on this device. The backup never brings them back. */
  DELETED_PROFILES: setting(list<string>, []),
});

export const defaults = { ...preferences.defaults, ...progress.defaults };

export const accessors = {
  getCloudData: preferences.reads('CLOUD_DATA'),
  setCloudData: preferences.writes('CLOUD_DATA'),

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

  getCloudDataLastUpdate: reads('CLOUD_DATA_LAST_UPDATE_NEW'),
  /** Ignores an earlier time than the stored one. */
  setCloudDataLastUpdate(stamp: number): void {
    if (stamp > get('CLOUD_DATA_LAST_UPDATE_NEW')) set('CLOUD_DATA_LAST_UPDATE_NEW', stamp);
  },
  resetCloudDataLastUpdate: () => set('CLOUD_DATA_LAST_UPDATE_NEW', 0),
};
