import { AnnotationTypes, GameStates, GameType, ResultStatus, ScoreModes } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import { MapSettings } from '@/core/settings/MapSettings';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { Annotations } from '@/map/Annotations';
import { DistanceLines } from '@/quiz/map/DistanceLines';
import { Highlights } from '@/quiz/map/Highlights';
import { useAppSelector } from '@/store/hooks';
import { OnlineActiveManager } from '../managers/OnlineActiveManager';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';

const NONE: readonly MapAnnotation[] = [];

/** Pins while the question runs, everybody's answers after it. */
export function OnlineGameAnnotations() {
  const results = useAppSelector(active.getRoundResultAnnotations);
  const pins = useAppSelector(active.getPinAnnotations);
  return (
    <Annotations
      annotations={results ?? pins ?? NONE}
      onSelectPinAnnotation={choosePin}
      standClear={Boolean(results)}
    />
  );
}

function choosePin({ type, locationId }: MapAnnotation): void {
  const location = type === AnnotationTypes.PIN_OPTION ? QVStaticLocation.getById(locationId) : null;
  if (location) OnlineActiveManager.setAnswer(location.getCoordinates(), location.uuid);
}

/** Lights up the areas that the question is about. */
export function OnlineGameHighlights() {
  const category = useAppSelector(active.getActiveRoundCategory);
  const task = useAppSelector(active.getActiveGameTask);
  const gameType = useAppSelector(active.getActiveGameType);
  const answer = useAppSelector(active.getOwnAnswer);
  const gameState = useAppSelector(active.getActiveGameState);
  if (!category || !task) return null;
  const target = QVStaticLocation.getById(task.locationId);
  if (gameState === GameStates.ROUND_RESULTS) {
    const misses = Object.values(task.answers ?? {}).filter(
      ({ resultStatus, locationId }) => resultStatus !== ResultStatus.RIGHT && locationId !== task.locationId,
    );
    const ids = new Set(misses.map(({ locationId }) => locationId));
    return (
      <Highlights
        category={category}
        CORRECT={[target]}
        INCORRECT={[...ids].map((id) => QVStaticLocation.getById(id))}
      />
    );
  }
  if (gameType === GameType.OPTIONS) return <Highlights category={category} LOCATION={[target]} />;
  const isSelected = answer?.locationId && MapSettings.getHighlightSelection();
  return isSelected ? (
    <Highlights category={category} SELECTED={[QVStaticLocation.getById(answer.locationId)]} />
  ) : null;
}

/** How far everybody was off, where that is what counts. */
export function OnlineGameLines() {
  const results = useAppSelector(active.getRoundResultAnnotations);
  const target = useAppSelector(active.getActiveQVStaticLocation);
  const isByDistance = useAppSelector(active.getActiveScoreMode) === ScoreModes.DISTANCE;
  if (!results || !isByDistance) return null;
  const misses = results.filter(({ distance }) => distance !== 0).map(({ coordinate }) => coordinate);
  return <DistanceLines from={target} to={misses} />;
}
