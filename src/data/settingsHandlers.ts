import type { ReviewHandlers } from '@/core/settings/reviewHandlers';
import { activateAllTouchedCategories } from './activateAllTouchedCategories';
import { changeProgress } from './databases';
import { QVStaticTopic } from './static/QVStaticTopic';
import { LearnSchedule } from './userdata/LearnSchedule';
import { User } from './userdata/User';
import { UserdataCategory } from './userdata/UserdataCategory';

/** What the settings ask of the databases, for example when all reviews are muted. */
export const settingsHandlers: ReviewHandlers = {
  getCurrentUserId: () => User.getCurrentId(),
  getActiveCategoryIds: (userId) => UserdataCategory.getActiveCategoryIdsForUser(userId),
  getReviewState: (categoryId, userId) =>
    UserdataCategory.getForCategoryAndUser(categoryId, userId)?.reviewState ?? null,
  setReviewStates(changes) {
    changeProgress(() => {
      for (const { categoryId, userId, reviewState } of changes) {
        UserdataCategory.setReviewState(categoryId, userId, reviewState);
      }
    });
  },
  activateReviewedCategories: activateAllTouchedCategories,
  refreshNotifications: () => LearnSchedule.refreshAllNotifications(),
  getFirstCategoryId: (topicId) => QVStaticTopic.getById(topicId)?.getOrderedCategories().at(0)?.uuid ?? null,
};
