/*
 * Draws lines from the place asked for to the answers that missed it, once the results are shown.
 * Before that the list is empty, and with several local players nothing is drawn at all.
 */
import { CountryModes, GameMode, GameStates } from '@/core/enumerations';
import { GameSettings } from '@/core/settings/GameSettings';
import { DistanceLines } from '@/quiz/map/DistanceLines';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';

/** Joins the place that was asked for to the answers that missed it. */
export function GameLines() {
  const task = useAppSelector(gameSelectors.getCurrentGameTask);
  const location = useAppSelector(gameSelectors.getCurrentLocation);
  const gameMode = useAppSelector((state) => state.game.settings?.gameMode);
  const showsResult = useAppSelector((state) => state.game.gameState === GameStates.ROUND_RESULTS);
  if (gameMode === GameMode.LOCAL_MULTIPLAYER) return null;

  const isByCapital = GameSettings.getCountryMode() === CountryModes.CAPITAL;
  const answers = showsResult && task ? Object.values(task.answers) : [];
  // A distance of 0 is a hit and needs no line: distances of 0 and 120 leave one.
  const misses = answers.filter(({ distance }) => distance !== 0).map(({ coordinate }) => coordinate);
  // When countries are asked by capital the lines start there, or at the location itself if it has
  // no capital.
  return <DistanceLines from={(isByCapital && location?.capitalLocation) || location} to={misses} />;
}
