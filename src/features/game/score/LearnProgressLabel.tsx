/*
 * Shows the learnt share of the current category as a rounded number with a bar, redrawn as the
 * category's user data changes.
 */
import { staticData } from '@/core/look/staticData';
import { useCategoryUserdata } from '@/data/live/categoryHooks';
import { localizedString } from '@/localisation/localizedString';
import { ProgressPill } from '@/quiz/score/ProgressPill';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';
import { getScreenshotOverrides } from '../posedRound';

/** How much of the current category the player has learnt. */
export function LearnProgressLabel() {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  useCategoryUserdata(category);
  const posed = useAppSelector(getScreenshotOverrides)?.learnPercentage;
  if (!category) return null;
  // A posed percentage wins even when it is 0, since ?? skips only null and undefined. Without
  // either value the label shows 0%, and 66.6 would read 67% while the bar keeps the exact share.
  const percentage = posed ?? category.getLearnPercentage() ?? 0;
  return (
    <ProgressPill
      title={localizedString('label_score')}
      value={`${Math.round(percentage)}%`}
      percentage={percentage}
      color={staticData.getColorForPercentage(percentage)}
      reached={percentage}
    />
  );
}
