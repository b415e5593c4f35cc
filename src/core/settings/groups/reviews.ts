import { AppConstants } from '../../build/AppConstants';
import { flag, list, setting } from '../kinds';
import { areNotificationsAllowed, type MutedReview, reviews } from '../reviewHandlers';
import { SettingsManager } from '../SettingsManager';

// Reviews and their reminders.
const { defaults, get, set, reads, writes } = SettingsManager.define('progress', {
  /** Whether the player does reviews. */
  REPETITION_MODE_ENABLED: setting(flag, true),
  /** Whether the player wants to be reminded of them. */
  LEARN_SCHEDULE: setting(flag, false),
  LEARN_SCHEDULE_OPTED_IN: setting(flag, false),
  /** Only older versions set it. */
  MUTE_ALL_REVIEWS_SNAPSHOT: setting(list<MutedReview>, []),
});

export { defaults };

export const accessors = {
  isRepetitionModeEnabled: reads('REPETITION_MODE_ENABLED'),
  /** Switching reviews on also unmutes all categories. */
  setRepetitionModeEnabled(on: boolean): void {
    if (on) reviews().unmuteAll();
    set('REPETITION_MODE_ENABLED', on);
    reviews().refreshNotifications();
  },

  /** Whether the player wants reminders. With `needsPermission` the device has to allow them too. */
  getLearnScheduleEnabled(needsPermission: boolean): boolean {
    if (AppConstants.isVariant('TESTING_USER_NOTIFICATION')) return true;
    if (needsPermission && !areNotificationsAllowed()) return false;
    return get('LEARN_SCHEDULE');
  },
  /** Switching reminders on also switches the reviews on. */
  setLearnScheduleEnabled(on: boolean): void {
    if (on && !get('REPETITION_MODE_ENABLED')) accessors.setRepetitionModeEnabled(true);
    set('LEARN_SCHEDULE', on);
    reviews().refreshNotifications();
  },

  getLearnScheduleOptedIn: reads('LEARN_SCHEDULE_OPTED_IN'),
  setLearnScheduleOptedIn: writes('LEARN_SCHEDULE_OPTED_IN'),

  /**
   * Unmutes the categories that older versions muted when reviews were switched off. Now one setting switches them off.
   */
  takeOverMutedReviews(): void {
    const muted = get('MUTE_ALL_REVIEWS_SNAPSHOT');
    if (muted.length === 0) return;
    set('REPETITION_MODE_ENABLED', false);
    reviews().unmute(muted);
    set('MUTE_ALL_REVIEWS_SNAPSHOT', []);
  },
};
