import { useIsFocused } from '@react-navigation/core';
import { useEffect, useRef, useSyncExternalStore } from 'react';
import { GameManager } from './GameManager';
import { pendingStart } from './round/pendingStart';

/**
 * Starts the waiting round as soon as the game screen is in front, also while another round runs. `onStarted` runs
 * after each start.
 */
export function useRoundStart(onStarted: () => void): void {
  const isInFront = useIsFocused();
  const isWaiting = useSyncExternalStore(pendingStart.subscribe, pendingStart.isWaiting);
  const latest = useRef(onStarted);
  useEffect(() => {
    latest.current = onStarted;
  });
  useEffect(() => {
    if (!isInFront || !isWaiting || !pendingStart.isWaiting()) return;
    GameManager.startGame();
    latest.current();
  }, [isInFront, isWaiting]);
}
