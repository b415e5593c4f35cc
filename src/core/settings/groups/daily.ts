import type { DailySessionSnapshot } from '@/store/dailyChallengeReducer';
import { flag, record, setting } from '../kinds';
import { SettingsManager } from '../SettingsManager';

const { defaults, get, set, reads, writes } = SettingsManager.define('progress', {
  DAILY_CHALLENGE_REMINDER_ENABLED: setting(flag, false),
  /** Whether the player has ever started the daily challenge. */
  DC_INVITE_PLAYED: setting(flag, false),
  /** The day and the last week that each profile sees, by the profile's id. */
  DAILY_CHALLENGE_SESSIONS: setting(record<DailySessionSnapshot>, {}),
});

export { defaults };

export const accessors = {
  getDailyChallengeReminderEnabled: reads('DAILY_CHALLENGE_REMINDER_ENABLED'),
  setDailyChallengeReminderEnabled: writes('DAILY_CHALLENGE_REMINDER_ENABLED'),

  getDailySession: (profileId: string): DailySessionSnapshot | null =>
    get('DAILY_CHALLENGE_SESSIONS')[profileId] ?? null,
  /** Null deletes the session. */
  setDailySession(profileId: string, session: DailySessionSnapshot | null): void {
    const { [profileId]: _, ...others } = get('DAILY_CHALLENGE_SESSIONS');
    set('DAILY_CHALLENGE_SESSIONS', session ? { ...others, [profileId]: session } : others);
  },
};
