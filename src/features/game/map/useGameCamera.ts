/*
 * Ties the camera to the round: the store tells what is being shown, and zoomForGameState decides
 * where to look. Bounds set for a posed screenshot take precedence over that in every state.
 */
import { GameSettings } from '@/core/settings/GameSettings';
import type { MapViewManager } from '@/map/MapViewManager';
import { useRoundCamera } from '@/quiz/map/useRoundCamera';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';
import { getScreenshotOverrides } from '../posedRound';
import { zoomForGameState } from './zoomForGameState';

/** Keeps the camera on what each state of the round has to show. */
export function useGameCamera(manager: MapViewManager) {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const gameState = useAppSelector((state) => state.game.gameState);
  const task = useAppSelector(gameSelectors.getCurrentGameTask);
  const pins = useAppSelector(gameSelectors.getLocationPins);
  const playerId = useAppSelector((state) => state.game.currentPlayerId);
  const posed = useAppSelector(getScreenshotOverrides)?.zoomBounds;
  // State, player and question make up the key, so it differs between two players who face the
  // same question.
  return useRoundCamera(manager, `${gameState} ${playerId} ${task?.uuid}`, () => {
    // Read when the camera moves, not at render.
    const countryMode = GameSettings.getCountryMode();
    if (posed) return manager.fitBounds(posed, false, 'posed');
    return category && zoomForGameState(manager, gameState, { category, task, countryMode, pins });
  });
}
