import { LearnSchedule } from '@/data/userdata/LearnSchedule';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { User } from '@/data/userdata/User';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { gameActions } from '@/store/gameReducer';
import { gameSelectors } from '../gameSelectors';
import { dispatch, game, select } from './currentRound';
import { endGame } from './ending';
import { startGameTask } from './questions';
import { findNextGroup } from './reviewGroups';

// The player's choices on the card before each category of a review round. They do nothing while no card is open.

/** How long the reviews of a skipped category are put off, in seconds. */
const SKIP_TIME = 86_400;

export function continueAfterBetweenCategory(): void {
  if (!game().pendingBetweenCategoryGroupId) return;
  dispatch(gameActions.setPendingBetweenCategoryGroupId(null));
  startGameTask();
}

/** Puts the category's reviews off for a day. */
export function skipCurrentRepetitionGroup(): void {
  const { pendingBetweenCategoryGroupId: categoryId, repetitionGroups, gameTasks } = game();
  if (!categoryId) return;
  const ids = repetitionGroups.find((group) => group.categoryId === categoryId)?.taskUuids ?? [];
  const locationIds = ids.flatMap((id) => gameTasks[id]?.locationId ?? []);
  if (locationIds.length > 0) LearnScheduleTask.deferTasksForLocations(locationIds, SKIP_TIME);
  continueWithout(categoryId);
}

/** Takes the category out of the reviews until the player unmutes it. */
export function muteCurrentRepetitionGroup(): void {
  const { pendingBetweenCategoryGroupId: categoryId } = game();
  if (!categoryId) return;
  UserdataCategory.setReviewState(categoryId, User.getCurrentId(), 'muted');
  LearnSchedule.refreshAllNotifications();
  continueWithout(categoryId);
}

/** Removes the category's questions from the round and goes on with the next category. */
function continueWithout(removedId: string): void {
  const { repetitionGroups, gameTasks } = game();
  const groups = repetitionGroups.filter(({ categoryId }) => categoryId !== removedId);
  const tasks = Object.entries(gameTasks).filter(([, { categoryId }]) => categoryId !== removedId);
  dispatch(gameActions.updateGameTasks(Object.fromEntries(tasks), true));
  dispatch(gameActions.setRepetitionGroups(groups));
  dispatch(gameActions.markCategorySkipped(removedId));
  const next = findNextGroup(groups, select(gameSelectors.getIdleGameTasks));
  dispatch(gameActions.setPendingBetweenCategoryGroupId(next?.categoryId ?? null));
  if (!next) endGame();
}
