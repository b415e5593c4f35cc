import { changeProgress } from './databases';
import { QVStaticCategory } from './static/QVStaticCategory';
import { tellCategoryProgress } from './ticks';
import { UserdataCategory } from './userdata/UserdataCategory';
import { UserdataLocation } from './userdata/UserdataLocation';

/** Switches reviews on in every category with a place that the player has reviewed, muted ones included. */
export function activateAllTouchedCategories(userId: string): void {
  const reviewed = UserdataLocation.getAllForUser(userId).where({ sm2_repetitions: { gte: 1 } }).items;
  const touched = new Set(
    reviewed.flatMap(({ locationId }) =>
      locationId ? QVStaticCategory.getCategoryIdsContainingLocation(locationId) : [],
    ),
  );
  const inactive = [...touched].filter(
    (categoryId) => UserdataCategory.getForCategoryAndUser(categoryId, userId)?.reviewState !== 'active',
  );
  if (inactive.length === 0) return;
  changeProgress(() => {
    for (const categoryId of inactive) UserdataCategory.setReviewState(categoryId, userId, 'active');
  });
  tellCategoryProgress();
}
