import { useIsFocused } from '@react-navigation/core';
import { useEffect, useRef, useSyncExternalStore } from 'react';
import { GameManager } from './GameManager';
import { pendingStart } from './round/pendingStart';

/**
 * For the game screen: starts every round that waits for it as soon as it is in front, also one that comes while
 * another is played. `onStarted` runs after each start.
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
