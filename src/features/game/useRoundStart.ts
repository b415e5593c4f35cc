import { useIsFocused } from '@react-navigation/core';
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { GameManager } from './GameManager';
import { pendingStart } from './round/pendingStart';

/**
 * Starts the waiting round as soon as the game screen is in front, also while another round runs. `onStarted` runs
 * after each start.
 */
export function useRoundStart(onStarted: () => void): void {
  const isInFront = useIsFocused();
  const isWaiting = useSyncExternalStore(pendingStart.subscribe, pendingStart.isWaiting);
  const notify = useEffectEvent(onStarted);
  useEffect(() => {
    if (!isInFront || !isWaiting || !pendingStart.isWaiting()) return;
    GameManager.startGame();
    notify();
  }, [isInFront, isWaiting]);
}
