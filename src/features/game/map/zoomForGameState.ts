/*
 * Picks the camera move for a state of the round: the question while it is active, the target once
 * revealed, and the answers in the results. The moves themselves are shared functions of the quiz,
 * and the returned promise waits for the chosen one.
 */
import { type CountryModes, GameStates, GameType } from '@/core/enumerations';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { MapViewManager } from '@/map/MapViewManager';
import { zoomToAnswers, zoomToQuestion, zoomToRevealed } from '@/quiz/map/roundCamera';
import type { GameTask } from '@/store/gameRecords';

interface Scene {
  category: QVStaticCategory;
  task: GameTask | null;
  countryMode: CountryModes;
  pins: readonly QVStaticLocation[] | null;
}

/** Moves the camera to what a state of the round has to show. Other states leave it where it is. */
export async function zoomForGameState(
  map: MapViewManager,
  gameState: GameStates,
  { category, task, countryMode, pins }: Scene,
): Promise<void> {
  // Without a task there is no id to look up, yet an active round can still zoom by category.
  const target = QVStaticLocation.getById(task?.locationId);
  const question = { category, target, countryMode, pins, isChoice: task?.gameType === GameType.OPTIONS };
  if (gameState === GameStates.ACTIVE) {
    await zoomToQuestion(map, question);
  } else if (gameState === GameStates.REVEALED) {
    await zoomToRevealed(map, target);
  } else if (gameState === GameStates.ROUND_RESULTS && task) {
    // Needs the task for its answers, so results without one leave the camera alone.
    await zoomToAnswers(map, question, Object.values(task.answers));
  }
}
