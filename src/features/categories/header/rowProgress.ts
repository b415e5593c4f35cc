import type { QVStaticCategory } from '@/data/static/QVStaticCategory';

/** How far a category is learnt, in the form in which its row shows it. */
export type RowProgress =
  | { kind: 'new' }
  | { kind: 'level'; level: number; numLevels: number; share: number }
  | { kind: 'percentage'; percentage: number; color: string };

export function getRowProgress(category: QVStaticCategory): RowProgress {
  const open = category.getOpenLevel();
  if (open) {
    const { level, numLevels, done, total } = open;
    return level <= 1 && done === 0
      ? { kind: 'new' }
      : { kind: 'level', level, numLevels, share: total && done / total };
  }
  const percentage = category.getLearnPercentage();
  return percentage
    ? { kind: 'percentage', percentage, color: category.getBackgroundColorLearn() }
    : { kind: 'new' };
}
