import { randomBytes } from '@/platform/clock';
import { flag, oneOf, optional, setting, text } from '../kinds';
import { SettingsManager } from '../SettingsManager';

const { defaults, get, set, reads, writes } = SettingsManager.define('preference', {
  /** Whether analytics events are sent. The player can decline. */
  ANALYTICS_ON: setting(flag, true),
  ANALYTICS_USER_ID: optional(text),
  AB_DEFAULT_MAP: optional(oneOf(['color', 'plain'] as const)),
  FIRST_LOCATION_COMPLETED_FIRED: setting(flag, false),
  FIRST_CATEGORY_FINISHED_FIRED: setting(flag, false),
});

export { defaults };

export const accessors = {
  getAnalyticsOn: reads('ANALYTICS_ON'),
  setAnalyticsOn: writes('ANALYTICS_ON'),

  /** A random id of 32 hexadecimal digits, created at the first call. */
  getAnalyticsUserID(): string {
    const stored = get('ANALYTICS_USER_ID');
    if (stored) return stored;
    const id = Array.from(randomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
    set('ANALYTICS_USER_ID', id);
    return id;
  },
  resetAnalyticsUserID: () => set('ANALYTICS_USER_ID', null),
};
