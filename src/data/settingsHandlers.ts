import type { ReviewHandlers } from '@/core/settings/reviewHandlers';
import { QVStaticTopic } from './static/QVStaticTopic';
import { LearnSchedule } from './userdata/LearnSchedule';
import { User } from './userdata/User';
import { UserdataCategory } from './userdata/UserdataCategory';

/** Changes in the databases that follow from a setting, for example when reviews are switched on. */
export const settingsHandlers: ReviewHandlers = {
  unmuteAll: () => UserdataCategory.unmute(UserdataCategory.getAllForUser(User.getCurrentId())),
  unmute: (reviews) =>
    UserdataCategory.unmute(
      reviews.flatMap(
        ({ categoryId, userId = User.getCurrentId() }) =>
          UserdataCategory.getForCategoryAndUser(categoryId, userId) ?? [],
      ),
    ),
  refreshNotifications: () => LearnSchedule.refreshAllNotifications(),
  getFirstCategoryId: (topicId) => QVStaticTopic.getById(topicId)?.getOrderedCategories().at(0)?.uuid ?? null,
};
