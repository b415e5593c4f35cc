import { GameTaskState } from '@/core/enumerations';
import { rebucketAfterRemoval } from '@/data/rules/reviewSession';
import type { GameTask, RepetitionGroup } from '@/store/gameRecords';

type Tasks = Readonly<Record<string, GameTask>>;

interface Removal {
  groups: readonly RepetitionGroup[];
  tasks: Tasks;
  removedCategoryId: string;
  /** Categories that were taken out before. */
  skippedCategoryIds: readonly string[];
  /** The categories that hold a location, by its id. */
  membership: Readonly<Record<string, readonly string[]>>;
  /** When a category was last played, in unix seconds. */
  lastPlayed: Readonly<Record<string, number>>;
}

/** The group whose turn it is, with its open questions; null when all are answered. */
export function findNextGroup(groups: readonly RepetitionGroup[], idleTasks: readonly GameTask[]) {
  for (const { categoryId } of groups) {
    const tasks = idleTasks.filter((task) => task.categoryId === categoryId);
    if (tasks.length > 0) return { categoryId, tasks };
  }
  return null;
}

/**
 * Takes a category out of a review round. Its questions move to another category of the round that holds their
 * location and still has open ones, and are asked on its map; without one they are dropped.
 */
export function removeCategory({
  groups,
  tasks,
  removedCategoryId,
  skippedCategoryIds,
  ...categories
}: Removal): { groups: RepetitionGroup[]; tasks: Record<string, GameTask> } {
  const tasksOf = ({ taskUuids }: RepetitionGroup) => taskUuids.flatMap((uuid) => tasks[uuid] ?? []);
  const isOpen = (group: RepetitionGroup) =>
    tasksOf(group).some((task) => task.state !== GameTaskState.FINISHED);
  const buckets = rebucketAfterRemoval({
    ...categories,
    removedCategoryId,
    activeCategoryIds: groups
      .filter(
        ({ categoryId }) => categoryId !== removedCategoryId && !skippedCategoryIds.includes(categoryId),
      )
      .filter(isOpen)
      .map(({ categoryId }) => categoryId),
    // Equal times keep the groups and their questions in order.
    groups: groups.map((group) => ({
      categoryId: group.categoryId,
      tasks: tasksOf(group).map(({ uuid, locationId }) => ({
        uuid,
        locationId,
        repetitionTimestamp: 0,
        lastCategoryId: null,
      })),
    })),
  });

  const kept: Record<string, GameTask> = {};
  for (const { categoryId, tasks: bucket } of buckets) {
    for (const { uuid } of bucket) {
      const task = tasks[uuid];
      // Answer options belong to the category, too.
      kept[uuid] = task.categoryId === categoryId ? task : { ...task, categoryId, optionLocationIds: null };
    }
  }
  return {
    groups: buckets.map(({ categoryId, tasks: bucket }) => ({
      categoryId,
      taskUuids: bucket.map(({ uuid }) => uuid),
    })),
    tasks: kept,
  };
}
