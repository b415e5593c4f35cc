import { AppConstants } from '../../build/AppConstants';
import { flag, list, setting } from '../kinds';
import { areNotificationsAllowed, reviews } from '../reviewHandlers';
import { SettingsManager } from '../SettingsManager';

/** A category whose reviews were muted together with all others. */
export interface MutedReview {
  categoryId: string;
  /** Whose reviews; absent means the current user's. */
  userId?: string;
  previousState: 'active';
}

// Reviews and their reminders.
const { defaults, get, set, reads, writes } = SettingsManager.define({
  REPETITION_MODE_ENABLED: setting(flag, true),
  LEARN_SCHEDULE: setting(flag, false),
  LEARN_SCHEDULE_OPTED_IN: setting(flag, false),
  MUTE_ALL_REVIEWS_SNAPSHOT: setting(list<MutedReview>, []),
  REPETITION_MIGRATION_V2_DONE: setting(flag, false),
});

export { defaults };

const setMuteAllReviewsSnapshot = (snapshot: MutedReview[]) => set('MUTE_ALL_REVIEWS_SNAPSHOT', snapshot);

/** Mutes every active category of the current user and remembers which ones they were. */
function muteAllReviews(): void {
  const userId = reviews().getCurrentUserId();
  const active = reviews().getActiveCategoryIds(userId);
  const snapshot = get('MUTE_ALL_REVIEWS_SNAPSHOT');
  const known = snapshot
    .filter((entry) => (entry.userId ?? userId) === userId)
    .map((entry) => entry.categoryId);
  const added = active
    .filter((categoryId) => !known.includes(categoryId))
    .map((categoryId) => ({ categoryId, userId, previousState: 'active' as const }));
  // Stored first: should the app end in between, no category is muted that nobody remembers.
  setMuteAllReviewsSnapshot([...snapshot, ...added]);
  reviews().setReviewStates(active.map((categoryId) => ({ categoryId, userId, reviewState: 'muted' })));
  reviews().refreshNotifications();
}

/** Restores what was muted together, for every user; a category that changed since then stays as it is. */
function undoMuteAllReviews(): void {
  const currentUserId = reviews().getCurrentUserId();
  const restored = get('MUTE_ALL_REVIEWS_SNAPSHOT')
    .map(({ categoryId, userId = currentUserId, previousState: reviewState }) => ({
      categoryId,
      userId,
      reviewState,
    }))
    .filter(({ categoryId, userId }) => reviews().getReviewState(categoryId, userId) === 'muted');
  reviews().setReviewStates(restored);
  setMuteAllReviewsSnapshot([]);
  reviews().refreshNotifications();
}

const isMuteAllReviewsActive = () => get('MUTE_ALL_REVIEWS_SNAPSHOT').length > 0;

export const accessors = {
  getRepetitionMigrationV2Done: reads('REPETITION_MIGRATION_V2_DONE'),
  setRepetitionMigrationV2Done: writes('REPETITION_MIGRATION_V2_DONE'),

  /** The player's choice; with `needsPermission` also the device's. */
  getLearnScheduleEnabled(needsPermission: boolean): boolean {
    if (AppConstants.isVariant('TESTING_USER_NOTIFICATION')) return true;
    if (needsPermission && !areNotificationsAllowed()) return false;
    return get('LEARN_SCHEDULE');
  },
  setLearnScheduleEnabled: writes('LEARN_SCHEDULE'),

  getLearnScheduleOptedIn: reads('LEARN_SCHEDULE_OPTED_IN'),
  setLearnScheduleOptedIn: writes('LEARN_SCHEDULE_OPTED_IN'),

  getMuteAllReviewsSnapshot: reads('MUTE_ALL_REVIEWS_SNAPSHOT'),
  setMuteAllReviewsSnapshot,
  clearMuteAllReviewsSnapshot: () => setMuteAllReviewsSnapshot([]),
  isMuteAllReviewsActive,
  muteAllReviews,
  undoMuteAllReviews,

  isRepetitionModeEnabled: reads('REPETITION_MODE_ENABLED'),
  /** On is on for all: it also starts reviews that never began, and brings back what was muted one by one. */
  setRepetitionModeEnabled(on: boolean): void {
    set('REPETITION_MODE_ENABLED', on);
    if (!on) {
      muteAllReviews();
      return;
    }
    set('LEARN_SCHEDULE', true);
    reviews().activateReviewedCategories(reviews().getCurrentUserId());
    undoMuteAllReviews();
  },
  /** Reviews that are muted together mean that the mode is off. */
  migrateRepetitionModeFromMuteSnapshot(): void {
    if (isMuteAllReviewsActive() && get('REPETITION_MODE_ENABLED')) set('REPETITION_MODE_ENABLED', false);
  },
};
