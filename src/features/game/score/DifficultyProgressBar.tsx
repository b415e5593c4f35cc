import { GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useCategoryUserdata } from '@/data/live/categoryHooks';
import { ProgressPill } from '@/quiz/score/ProgressPill';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';
import { getScreenshotOverrides } from '../posedRound';

const { PRIMARY, WHITE } = StyleConstants.COLORS;

/** How far the player is in the current level of the category. */
export function DifficultyProgressBar() {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  useCategoryUserdata(category);
  const posed = useAppSelector(getScreenshotOverrides)?.level;
  if (!category) return null;
  const { current, of, total, completed } = posed ?? {
    current: category.getCurrentLevel(GameMode.LEARN),
    of: category.getNumLevels(),
    total: category.getLocationsForLevelSlice(GameMode.LEARN).length,
    completed: category.getCompletedCountForCurrentLevel(GameMode.LEARN),
  };
  const isComplete = total > 0 && completed >= total;
  return (
    <ProgressPill
      title={`Level ${current}/${of}`}
      titleColor={PRIMARY}
      value={`${completed}/${total}`}
      valueColor={isComplete ? PRIMARY : WHITE}
      percentage={total ? (completed / total) * 100 : 0}
      reached={completed}
    />
  );
}
