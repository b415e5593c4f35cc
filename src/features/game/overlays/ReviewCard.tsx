import { AnimatePresence } from 'motion/react';
import { GameTaskState } from '@/core/enumerations';
import { useAppSelector } from '@/store/hooks';
import { GameManager } from '../GameManager';
import { BetweenCategoryCard } from './BetweenCategoryCard';

/** The card before the next category of a review round, shown until the player has chosen what to do with it. */
export function ReviewCard() {
  const categoryId = useAppSelector((state) => state.game.pendingBetweenCategoryGroupId);
  const count = useAppSelector(({ game }) => {
    const group = game.repetitionGroups.find((each) => each.categoryId === categoryId);
    return group?.taskUuids.filter((id) => game.gameTasks[id]?.state === GameTaskState.IDLE).length ?? 0;
  });
  return (
    <AnimatePresence>
      {categoryId !== null && (
        <BetweenCategoryCard
          visible
          categoryId={categoryId}
          count={count}
          onContinue={GameManager.continueAfterBetweenCategory}
          onSkip={GameManager.skipCurrentRepetitionGroup}
          onMute={GameManager.muteCurrentRepetitionGroup}
        />
      )}
    </AnimatePresence>
  );
}
