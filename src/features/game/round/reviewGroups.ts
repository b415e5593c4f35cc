import { ResultStatus } from '@/core/enumerations';
import type { GameTask, RepetitionGroup } from '@/store/gameRecords';

/** Whether the answer was right or nearly right. Any other place may be asked again. */
export function isFound({ answers }: GameTask): boolean {
  const status = Object.values(answers).at(0)?.resultStatus;
  return status === ResultStatus.RIGHT || status === ResultStatus.CLOSE;
}

/** The next category with its open questions; null when all are answered. */
export function findNextGroup(groups: readonly RepetitionGroup[], idleTasks: readonly GameTask[]) {
  for (const { categoryId } of groups) {
    const tasks = idleTasks.filter((task) => task.categoryId === categoryId);
    if (tasks.length > 0) return { categoryId, tasks };
  }
  return null;
}
