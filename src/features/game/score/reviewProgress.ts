import { GameTaskState, ResultStatus } from '@/core/enumerations';
import type { GameTask } from '@/store/gameRecords';

/** The number of places that a review round won't ask again. */
export function countReviewed(
  taskUuids: readonly string[],
  tasks: Readonly<Record<string, GameTask>>,
  /** Whether missed places are asked again; then they don't count yet. */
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
