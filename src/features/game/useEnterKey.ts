import { useIsFocused } from '@react-navigation/core';
import { useEffect } from 'react';
import { GameStates } from '@/core/enumerations';
import { GameManager } from './GameManager';
import { game } from './round/currentRound';

/** Enter confirms the answer on the map, or goes on to the next question. */
export function useEnterKey(isRoundOpen: boolean): void {
  const isInFront = useIsFocused();
  const isActive = isRoundOpen && isInFront;
  useEffect(() => {
    if (!isActive) return;
    const press = ({ key, repeat, target, defaultPrevented }: KeyboardEvent) => {
      // A button that has the focus is pressed by the key itself.
      const isButtons = target instanceof Element && target.closest('button, a, input') !== null;
      if (key !== 'Enter' || repeat || defaultPrevented || isButtons) return;
      if (game().gameState === GameStates.ACTIVE) GameManager.confirmAnswer();
      else GameManager.closeGameTask();
    };
    document.addEventListener('keydown', press);
    return () => document.removeEventListener('keydown', press);
  }, [isActive]);
}
