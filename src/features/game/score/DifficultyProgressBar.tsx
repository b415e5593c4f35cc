/*
 * Turns a level's counts into a pill, so 3 of 5 reads "3/5" with the bar at 60 per cent; a total
 * of 0 gives an empty bar instead of a division by zero.
 */
import { StyleConstants } from '@/core/look/StyleConstants';
import type { OpenLevel } from '@/data/static/QVStaticCategory';
import { ProgressPill } from '@/quiz/score/ProgressPill';

const { PRIMARY, WHITE } = StyleConstants.COLORS;

/** The player's progress in a level. */
export function DifficultyProgressBar({ level, numLevels, done, total }: OpenLevel) {
  return (
    <ProgressPill
      title={`Level ${level}/${numLevels}`}
      titleColor={PRIMARY}
      value={`${done}/${total}`}
      valueColor={total > 0 && done >= total ? PRIMARY : WHITE}
      percentage={total ? (done / total) * 100 : 0}
      reached={done}
    />
  );
}
