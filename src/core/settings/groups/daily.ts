import { flag, setting } from '../kinds';
import { SettingsManager } from '../SettingsManager';

const { defaults, reads, writes } = SettingsManager.define({
  DAILY_CHALLENGE_REMINDER_ENABLED: setting(flag, false),
  /** The daily challenge was started at least once. */
  DC_INVITE_PLAYED: setting(flag, false),
});

export { defaults };

export const accessors = {
  getDailyChallengeReminderEnabled: reads('DAILY_CHALLENGE_REMINDER_ENABLED'),
  setDailyChallengeReminderEnabled: writes('DAILY_CHALLENGE_REMINDER_ENABLED'),
};
