/*
 * Collects what the store knows of the current question and has getGameAnnotations turn it into
 * markers, which go to the map in one list. Changes in the store render it again through the
 * selectors, while the country mode and the nearby setting are read afresh at each render.
 */
import { GameMode, GameStates } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import { MapSettings } from '@/core/settings/MapSettings';
import { Annotations } from '@/map/Annotations';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';
import { getGameAnnotations } from './gameAnnotations';

/** The markers of the current question. */
export function GameAnnotations() {
  const task = useAppSelector(gameSelectors.getCurrentGameTask);
  const answer = useAppSelector(gameSelectors.getCurrentPlayerAnswer);
  const gameState = useAppSelector((state) => state.game.gameState);
  const gameMode = useAppSelector((state) => state.game.settings?.gameMode);
  const players = useAppSelector(gameSelectors.getGamePlayers);
  const optionPins = useAppSelector(gameSelectors.getLocationPins);
  if (!task) return null;
  const annotations = getGameAnnotations({
    task,
    answer,
    gameState,
    gameMode,
    players,
    optionPins,
    countryMode: GameSettings.getCountryMode(),
    showsNearby: MapSettings.getShowNearbyLocations(),
  });
  // Only the results of several players count as crowded; a single player's markers never do.
  const isCrowded = gameMode === GameMode.LOCAL_MULTIPLAYER && gameState === GameStates.ROUND_RESULTS;
  return <Annotations annotations={annotations} standClear={isCrowded} />;
}
