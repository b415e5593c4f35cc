import type { DailySessionSnapshot } from '@/store/dailyChallengeReducer';
import { flag, record, setting } from '../kinds';
import { SettingsManager } from '../SettingsManager';

const { defaults, get, set, reads, writes } = SettingsManager.define('progress', {
  DAILY_CHALLENGE_REMINDER_ENABLED: setting(flag, false),
  /** The daily challenge was started at least once. */
  DC_INVITE_PLAYED: setting(flag, false),
  /** The begun or finished day of each profile with the week before it, by their ids. */
  DAILY_CHALLENGE_SESSIONS: setting(record<DailySessionSnapshot>, {}),
});

export { defaults };

export const accessors = {
  getDailyChallengeReminderEnabled: reads('DAILY_CHALLENGE_REMINDER_ENABLED'),
  setDailyChallengeReminderEnabled: writes('DAILY_CHALLENGE_REMINDER_ENABLED'),

  getDailySession: (profileId: string): DailySessionSnapshot | null =>
    get('DAILY_CHALLENGE_SESSIONS')[profileId] ?? null,
  /** Null forgets it. */
  setDailySession(profileId: string, session: DailySessionSnapshot | null): void {
    const { [profileId]: _, ...others } = get('DAILY_CHALLENGE_SESSIONS');
    set('DAILY_CHALLENGE_SESSIONS', session ? { ...others, [profileId]: session } : others);
  },
};
