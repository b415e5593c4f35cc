import { useEffect, useEffectEvent, useState } from 'react';
import { GameSettings } from '@/core/settings/GameSettings';
import type { MapViewManager } from '@/map/MapViewManager';
import { onNextFrame } from '@/platform/nextFrame';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';
import { zoomForGameState } from './zoomForGameState';

/** Keeps the camera on what each state of the round has to show. The map tells it of its layout and styles. */
export function useGameCamera(manager: MapViewManager) {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const gameState = useAppSelector((state) => state.game.gameState);
  const task = useAppSelector(gameSelectors.getCurrentGameTask);
  const playerId = useAppSelector((state) => state.game.currentPlayerId);
  const [loadedStyles, setLoadedStyles] = useState(0);
  const [isWide, setIsWide] = useState(false);

  const zoom = useEffectEvent(() => {
    if (category) {
      void zoomForGameState(manager, gameState, {
        category,
        task,
        countryMode: GameSettings.getCountryMode(),
      });
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: on a map of another form the cards cover other parts
  useEffect(() => onNextFrame(() => manager.defaultZoom(null, 'turned')), [manager, isWide]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these gives the map something else to show
  useEffect(() => {
    const cancel = onNextFrame(zoom);
    return () => {
      cancel();
      manager.clearTimeouts();
    };
  }, [manager, gameState, playerId, task?.uuid, loadedStyles, isWide]);

  return {
    onLayout: (width: number, height: number) => setIsWide(width > height),
    onStyleLoaded: () => setLoadedStyles((count) => count + 1),
  };
}
