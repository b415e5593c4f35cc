import type { GameTask, RepetitionGroup } from '@/store/gameRecords';

/** The next category with its open questions; null when all are answered. */
export function findNextGroup(groups: readonly RepetitionGroup[], idleTasks: readonly GameTask[]) {
  for (const { categoryId } of groups) {
    const tasks = idleTasks.filter((task) => task.categoryId === categoryId);
    if (tasks.length > 0) return { categoryId, tasks };
  }
  return null;
}
