import { useState } from 'react';
import { GameMode } from '@/core/enumerations';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';

export interface LevelAtStart {
  level: number;
  numLocations: number;
}

/**
 * The level at the time when the current question was asked. If the answer completes it, the player still sees the full
 * bar.
 */
export function useLevelAtStart(): LevelAtStart {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const question = useAppSelector((state) => state.game.currentGameTaskId);
  const read = () => ({
    question,
    level: category?.getCurrentLevel(GameMode.LEARN) ?? 1,
    numLocations: category?.getLocationsForLevelSlice(GameMode.LEARN).length ?? 0,
  });
  const [known, setKnown] = useState(read);
  if (known.question === question) return known;
  const latest = read();
  setKnown(latest);
  return latest;
}
