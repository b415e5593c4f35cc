import { GameStates, GameType, ResultStatus } from '@/core/enumerations';
import { type HighlightKind, type HighlightPart, MapConstants } from '@/core/geo/MapConstants';
import { MapSettings } from '@/core/settings/MapSettings';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { Layer, Source } from '@/platform/map-view';
import { getFilterForLocations } from '@/quiz/map/getFilterForLocations';
import type { GameAnswer, GameTask } from '@/store/gameRecords';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';

const PARTS: readonly (readonly [HighlightPart, 'fill' | 'line'])[] = [
  ['FILL', 'fill'],
  ['LINE', 'line'],
  ['SHADOW', 'line'],
];

type Highlights = Partial<Record<HighlightKind, readonly (QVStaticLocation | null)[]>>;

/**
 * Lights up the areas of the current question. The map's style has layers for it that match nothing; a layer that is
 * declared here gives the one of the same id its areas, and takes them away when it goes.
 */
export function GameHighlights() {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const task = useAppSelector(gameSelectors.getCurrentGameTask);
  const gameType = useAppSelector(gameSelectors.getCurrentGameType);
  const answer = useAppSelector(gameSelectors.getCurrentPlayerAnswer);
  const gameState = useAppSelector((state) => state.game.gameState);
  const source = category && MapConstants.getSourceForCategoryType(category.categoryType);
  if (!source || !task) return null;

  const highlights = getHighlights(task, answer, gameState, gameType === GameType.OPTIONS);
  return (
    <Source id={source}>
      {(Object.keys(highlights) as HighlightKind[]).flatMap((kind) => {
        const locations = highlights[kind]?.filter((location) => location !== null) ?? [];
        const filter = getFilterForLocations(category, locations);
        if (!filter) return [];
        return PARTS.map(([part, type]) => {
          const id = `${MapConstants.HIGHLIGHT_LAYER_NAMES[`${kind}_${part}`]}_${source}`;
          return <Layer key={id} id={id} type={type} filter={filter} />;
        });
      })}
    </Source>
  );
}

function getHighlights(
  { locationId, answers }: GameTask,
  answer: GameAnswer | null,
  gameState: GameStates,
  isChoice: boolean,
): Highlights {
  const target = QVStaticLocation.getById(locationId);
  if (gameState === GameStates.ROUND_RESULTS) {
    const misses = Object.values(answers).filter(({ resultStatus }) => resultStatus !== ResultStatus.RIGHT);
    const ids = new Set(misses.map((miss) => miss.locationId).filter((id) => id !== locationId));
    return { INCORRECT: [...ids].map(QVStaticLocation.getById), CORRECT: [target] };
  }
  if (gameState === GameStates.REVEALED) return { CORRECT: [target] };
  if (isChoice) return { LOCATION: [target] };
  // Between two questions the last answer has had its colours already.
  return gameState === GameStates.ACTIVE && MapSettings.getHighlightSelection()
    ? { SELECTED: [QVStaticLocation.getById(answer?.locationId)] }
    : {};
}
