import { AnnotationTypes } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { GameSettings } from '@/core/settings/GameSettings';
import { MapSettings } from '@/core/settings/MapSettings';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { Annotations } from '@/map/Annotations';
import { useAppSelector } from '@/store/hooks';
import { GameManager } from '../GameManager';
import { gameSelectors } from '../gameSelectors';
import { getGameAnnotations } from './gameAnnotations';

/** The markers of the current question. */
export function GameAnnotations() {
  const task = useAppSelector(gameSelectors.getCurrentGameTask);
  const answer = useAppSelector(gameSelectors.getCurrentPlayerAnswer);
  const gameState = useAppSelector((state) => state.game.gameState);
  const gameMode = useAppSelector((state) => state.game.settings?.gameMode);
  const players = useAppSelector(gameSelectors.getGamePlayers);
  const options = useAppSelector(gameSelectors.getLocationOptions);
  const showsPins = useAppSelector(gameSelectors.getCurrentShowLocationOptions);
  if (!task) return null;
  const annotations = getGameAnnotations({
    task,
    answer,
    gameState,
    gameMode,
    players,
    optionPins: showsPins ? options : null,
    countryMode: GameSettings.getCountryMode(),
    showsNearby: MapSettings.getShowNearbyLocations(),
  });
  return <Annotations annotations={annotations} onSelectPinAnnotation={onSelectPinAnnotation} />;
}

function onSelectPinAnnotation({ type, locationId }: MapAnnotation): void {
  const location = type === AnnotationTypes.PIN_OPTION ? QVStaticLocation.getById(locationId) : null;
  if (location) GameManager.setAnswer(location.getCoordinates(), location);
}
