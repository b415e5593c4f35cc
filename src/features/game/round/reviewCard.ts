import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { LearnSchedule } from '@/data/userdata/LearnSchedule';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { User } from '@/data/userdata/User';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { gameActions } from '@/store/gameActions';
import { gameSelectors } from '../gameSelectors';
import { dispatch, game, select } from './currentRound';
import { endGame } from './ending';
import { startGameTask } from './questions';
import { findNextGroup, removeCategory } from './reviewGroups';

// The choices on the card before each category of a review round. Without the card they do nothing.

/** Seconds for which the reviews of a skipped category rest. */
const SKIP_TIME = 86_400;

export function continueAfterBetweenCategory(): void {
  if (!game().pendingBetweenCategoryGroupId) return;
  dispatch(gameActions.setPendingBetweenCategoryGroupId(null));
  startGameTask();
}

/** The category's reviews come back in a day. */
export function skipCurrentRepetitionGroup(): void {
  const { pendingBetweenCategoryGroupId: categoryId, repetitionGroups, gameTasks } = game();
  if (!categoryId) return;
  const ids = repetitionGroups.find((group) => group.categoryId === categoryId)?.taskUuids ?? [];
  const locationIds = ids.flatMap((id) => gameTasks[id]?.locationId ?? []);
  if (locationIds.length > 0) LearnScheduleTask.deferTasksForLocations(locationIds, SKIP_TIME);
  goOnWithout(categoryId);
}

/** The category leaves the reviews until the player takes it back in. */
export function muteCurrentRepetitionGroup(): void {
  const { pendingBetweenCategoryGroupId: categoryId } = game();
  if (!categoryId) return;
  UserdataCategory.setReviewState(categoryId, User.getCurrentId(), 'muted');
  LearnSchedule.refreshAllNotifications();
  goOnWithout(categoryId);
}

function goOnWithout(categoryId: string): void {
  const { repetitionGroups, gameTasks, skippedCategoryIds } = game();
  const { groups, tasks } = removeCategory({
    groups: repetitionGroups,
    tasks: gameTasks,
    removedCategoryId: categoryId,
    skippedCategoryIds,
    membership: Object.fromEntries(
      Object.values(gameTasks).map(({ locationId }) => [
        locationId,
        QVStaticCategory.getCategoryIdsContainingLocation(locationId),
      ]),
    ),
    lastPlayed: Object.fromEntries(
      UserdataCategory.getAllForUser(User.getCurrentId()).items.map((record) => [
        record.categoryId ?? '',
        record.lastPlayedTimestamp ?? 0,
      ]),
    ),
  });
  dispatch(gameActions.updateGameTasks(tasks, true));
  dispatch(gameActions.setRepetitionGroups(groups));
  dispatch(gameActions.markCategorySkipped(categoryId));
  const next = findNextGroup(groups, select(gameSelectors.getIdleGameTasks));
  dispatch(gameActions.setPendingBetweenCategoryGroupId(next?.categoryId ?? null));
  if (!next) endGame();
}
