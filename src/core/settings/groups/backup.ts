import { flag, number, optional, setting } from '../kinds';
import { SettingsManager } from '../SettingsManager';

const { defaults, get, set, reads, writes } = SettingsManager.define({
  /** Null: never decided. */
  CLOUD_DATA: optional(flag),
  CLOUD_DATA_LAST_UPDATE_NEW: setting(number, 0),
});

export { defaults };

export const accessors = {
  getCloudData: reads('CLOUD_DATA'),
  setCloudData: writes('CLOUD_DATA'),

  getCloudDataLastUpdate: reads('CLOUD_DATA_LAST_UPDATE_NEW'),
  /** Never moves back. */
  setCloudDataLastUpdate(stamp: number): void {
    if (stamp > get('CLOUD_DATA_LAST_UPDATE_NEW')) set('CLOUD_DATA_LAST_UPDATE_NEW', stamp);
  },
  resetCloudDataLastUpdate: () => set('CLOUD_DATA_LAST_UPDATE_NEW', 0),
};
