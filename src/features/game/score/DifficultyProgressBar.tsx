import { GameMode } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useCategoryUserdata } from '@/data/live/categoryHooks';
import { ProgressPill } from '@/quiz/score/ProgressPill';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';
import { getScreenshotOverrides } from '../posedRound';
import type { LevelAtStart } from './useLevelAtStart';

const { PRIMARY, WHITE } = StyleConstants.COLORS;

/** The player's progress in the current level. A completed level is shown until the next question. */
export function DifficultyProgressBar({ level, numLocations }: LevelAtStart) {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  useCategoryUserdata(category);
  const posed = useAppSelector(getScreenshotOverrides)?.level;
  if (!category) return null;
  const isOver = category.getCurrentLevel(GameMode.LEARN) > level;
  const { current, of, total, completed } = posed ?? {
    current: level,
    of: category.getNumLevels(),
    total: numLocations,
    completed: isOver ? numLocations : category.getCompletedCountForCurrentLevel(GameMode.LEARN),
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
