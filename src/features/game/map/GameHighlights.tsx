/*
 * Chooses which areas of the current question light up, and in which role. The component takes the
 * question, the answer and the state of the round from the store, and getHighlighted turns them
 * into lists of places by role for the shared Highlights.
 */
import { GameStates, GameType, ResultStatus } from '@/core/enumerations';
import { MapSettings } from '@/core/settings/MapSettings';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { type Highlighted, Highlights } from '@/quiz/map/Highlights';
import type { GameAnswer, GameTask } from '@/store/gameRecords';
import { useAppSelector } from '@/store/hooks';
import { gameSelectors } from '../gameSelectors';

/** Lights up the areas of the current question. */
export function GameHighlights() {
  const category = useAppSelector(gameSelectors.getCurrentCategory);
  const task = useAppSelector(gameSelectors.getCurrentGameTask);
  const gameType = useAppSelector(gameSelectors.getCurrentGameType);
  const answer = useAppSelector(gameSelectors.getCurrentPlayerAnswer);
  const gameState = useAppSelector((state) => state.game.gameState);
  if (!category || !task) return null;
  return (
    <Highlights
      category={category}
      {...getHighlighted(task, answer, gameState, gameType === GameType.OPTIONS)}
    />
  );
}

function getHighlighted(
  { locationId, answers }: GameTask,
  answer: GameAnswer | null,
  gameState: GameStates,
  isChoice: boolean,
): Highlighted {
  const target = QVStaticLocation.getById(locationId);
  // Results and reveal are checked before the choice, so a question with options shows its
  // solution too.
  if (gameState === GameStates.ROUND_RESULTS) {
    const misses = Object.values(answers).filter(({ resultStatus }) => resultStatus !== ResultStatus.RIGHT);
    // The set names each missed place once, and the target is kept out so that it cannot be in
    // both lists. Asked for Germany with two answers France, INCORRECT holds France once and
    // CORRECT holds Germany.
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
