import { GameTaskState } from '@/core/enumerations';
import type { GameTask } from '@/store/gameRecords';
import { isFound } from '../round/reviewGroups';

/** The number of places that a review round won't ask again. */
export function countReviewed(
  taskUuids: readonly string[],
  tasks: Readonly<Record<string, GameTask>>,
  /** Whether missed places are asked again; then they don't count yet. */
  mustBeRight: boolean,
): number {
  return taskUuids.filter((id) => {
    const task = tasks[id];
    return task?.state === GameTaskState.FINISHED && (!mustBeRight || isFound(task));
  }).length;
}
