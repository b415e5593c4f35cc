import { GameMode } from '@/core/enumerations';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';

/** How far a category is learnt, in the form in which its row shows it. */
export type RowProgress =
  | { kind: 'new' }
  | { kind: 'level'; level: number; numLevels: number; share: number }
  | { kind: 'percentage'; percentage: number; color: string };

export function getRowProgress(category: QVStaticCategory): RowProgress {
  if (category.levelsEnabled) {
    const level = category.getCurrentLevel(GameMode.LEARN);
    const numLevels = category.getNumLevels();
    const total = category.getLocationsForLevelSlice(GameMode.LEARN).length;
    const share = total && category.getCompletedCountForCurrentLevel(GameMode.LEARN) / total;
    if (level <= 1 && share === 0) return { kind: 'new' };
    if (level <= numLevels) return { kind: 'level', level, numLevels, share };
  } else if (category.getTotalPercentageString() === '-') {
    return { kind: 'new' };
  }
  return {
    kind: 'percentage',
    percentage: category.getLearnPercentage() ?? 0,
    color: category.getBackgroundColorLearn(),
  };
}
