import { AppSettings } from '@/core/settings/AppSettings';
import { Logger } from '@/platform/logger';
import { QVStaticCategory } from './static/QVStaticCategory';
import { User } from './userdata/User';
import { UserdataCategory } from './userdata/UserdataCategory';
import { UserdataLocation } from './userdata/UserdataLocation';

interface CategoryFacts {
  categoryId: string;
  /** At least one of its locations comes back for reviews. */
  hasSm2InRotation: boolean;
  currentReviewState: string | null;
}

interface MigrationAction {
  categoryId: string;
  reviewState: 'active';
}

/** Which categories enter the daily review: those with reviews, unless the player has decided about them. */
export function computeMigrationActions({
  learnScheduleEnabled,
  categories,
}: {
  learnScheduleEnabled: boolean;
  categories: readonly CategoryFacts[];
}): MigrationAction[] {
  if (!learnScheduleEnabled) return [];
  return categories
    .filter((category) => category.hasSm2InRotation && category.currentReviewState === null)
    .map(({ categoryId }) => ({ categoryId, reviewState: 'active' }));
}

/** Once per installation: reviews used to be on or off as a whole, now each category has a state of its own. */
export function runMigrationIfNeeded(): void {
  if (AppSettings.getRepetitionMigrationV2Done()) return;
  const userId = User.getCurrentId();
  if (!userId) return;

  const inRotation = new Set(
    UserdataLocation.getAllForUser(userId)
      .where({ sm2_repetitions: { gte: 1 } })
      .items.map((record) => record.locationId),
  );
  const categories = UserdataCategory.getAllForUser(userId).items.flatMap(({ categoryId, reviewState }) => {
    const category = QVStaticCategory.getById(categoryId);
    return category
      ? {
          categoryId: category.uuid,
          hasSm2InRotation: category.locations.some((location) => inRotation.has(location.uuid)),
          currentReviewState: reviewState || null,
        }
      : [];
  });
  const actions = computeMigrationActions({
    learnScheduleEnabled: AppSettings.getLearnScheduleEnabled(false),
    categories,
  });
  for (const action of actions)
    UserdataCategory.setReviewState(action.categoryId, userId, action.reviewState);
  Logger.log('[REPETITION] migration ran', actions.length);
  AppSettings.setRepetitionMigrationV2Done(true);
}
