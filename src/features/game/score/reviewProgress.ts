import { GameTaskState, ResultStatus } from '@/core/enumerations';
import type { GameTask } from '@/store/gameRecords';

/** Places that a review round is done with. */
export function countReviewed(
  taskUuids: readonly string[],
  tasks: Readonly<Record<string, GameTask>>,
  /** A miss comes back, so it doesn't count. */
  mustBeRight: boolean,
): number {
  return taskUuids.filter((id) => {
    const task = tasks[id];
    if (task?.state !== GameTaskState.FINISHED) return false;
    const [answer] = Object.values(task.answers);
    return (
      !mustBeRight ||
      answer?.resultStatus === ResultStatus.RIGHT ||
      answer?.resultStatus === ResultStatus.CLOSE
    );
  }).length;
}
