import { AppConstants } from '../../build/AppConstants';
import { flag, list, setting } from '../kinds';
import { areNotificationsAllowed, type MutedReview, reviews } from '../reviewHandlers';
import { SettingsManager } from '../SettingsManager';

// Reviews and their reminders.
const { defaults, get, set, reads, writes } = SettingsManager.define('progress', {
  /** Whether there are reviews. */
  REPETITION_MODE_ENABLED: setting(flag, true),
  /** Whether the player is reminded of them. */
  LEARN_SCHEDULE: setting(flag, false),
  LEARN_SCHEDULE_OPTED_IN: setting(flag, false),
  /** Only older versions fill it. */
  MUTE_ALL_REVIEWS_SNAPSHOT: setting(list<MutedReview>, []),
});

export { defaults };

export const accessors = {
  isRepetitionModeEnabled: reads('REPETITION_MODE_ENABLED'),
  /** On is on for all: it also brings back what was muted one by one. */
  setRepetitionModeEnabled(on: boolean): void {
    if (on) reviews().unmuteAll();
    set('REPETITION_MODE_ENABLED', on);
    reviews().refreshNotifications();
  },

  /** The player's choice; with `needsPermission` also the device's. */
  getLearnScheduleEnabled(needsPermission: boolean): boolean {
    if (AppConstants.isVariant('TESTING_USER_NOTIFICATION')) return true;
    if (needsPermission && !areNotificationsAllowed()) return false;
    return get('LEARN_SCHEDULE');
  },
  setLearnScheduleEnabled(on: boolean): void {
    set('LEARN_SCHEDULE', on);
    reviews().refreshNotifications();
  },

  getLearnScheduleOptedIn: reads('LEARN_SCHEDULE_OPTED_IN'),
  setLearnScheduleOptedIn: writes('LEARN_SCHEDULE_OPTED_IN'),

  /** Older versions muted every category when reviews were switched off. Now the switch alone decides. */
  takeOverMutedReviews(): void {
    const muted = get('MUTE_ALL_REVIEWS_SNAPSHOT');
    if (muted.length === 0) return;
    set('REPETITION_MODE_ENABLED', false);
    reviews().unmute(muted);
    set('MUTE_ALL_REVIEWS_SNAPSHOT', []);
  },
};
