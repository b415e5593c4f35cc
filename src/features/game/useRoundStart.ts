import { useIsFocused } from '@react-navigation/core';
import { useEffect, useRef } from 'react';
import { GameManager } from './GameManager';

/**
 * For the game screen: starts every round that waits for it as soon as it is in front, also one that comes while
 * another is played. `onStarted` runs after each start.
 */
export function useRoundStart(onStarted: () => void): void {
  const isInFront = useIsFocused();
  const latest = useRef(onStarted);
  useEffect(() => {
    latest.current = onStarted;
  });
  useEffect(() => {
    if (!isInFront || !GameManager.hasPendingInit()) return;
    GameManager.startGame();
    latest.current();
  }, [isInFront]);
}
