import { GameStates } from '@/core/enumerations';
import { NavigationManager } from '@/core/NavigationManager';
import { Logger } from '@/platform/logger';
import { cancelConfirmation } from '@/quiz/rounds/confirmation';
import { showRatingPrompt } from '@/services/rating';
import { gameActions } from '@/store/gameReducer';
import { gameSelectors } from '../gameSelectors';
import { answerRecorder } from './answerRecorder';
import { changeGameState, currentRound, dispatch, game, select } from './currentRound';
import { recordRound, saveScore } from './recordRound';

/** Runs for the close button of a round: shows the results if there are any, else the dashboard. */
export function endGame(): void {
  if (game().gameState === GameStates.IDLE) {
    NavigationManager.navigate('Dashboard');
    return;
  }
  if (!finishRound()) return;
  if (select(gameSelectors.getFinishedGameTasks).length === 0) closeGame();
  else showFinalResults();
}

/** Runs for the close button of the results, which leads to the dashboard. */
export function closeGame(): void {
  leaveRound();
  NavigationManager.navigate('Dashboard');
  showRatingPrompt();
}

/** Runs for the back key on the game screen and the results. It does the same as the close button. */
export function handleBack(): true {
  if (game().gameState === GameStates.FINAL_RESULTS) closeGame();
  else endGame();
  return true;
}

/** Ends the round and forgets it. Its screens keep showing it until they have disappeared. */
export function leaveRound(): void {
  finishRunningRound();
  dispatch(gameActions.reset());
}

export function finishRunningRound(): void {
  if (currentRound.isStartingGame) finishRound();
}

/** Ends the round and stores its results. Returns false if it had already ended. */
function finishRound(): boolean {
  cancelConfirmation();
  answerRecorder.flush();
  currentRound.isStartingGame = false;
  if (!changeGameState(GameStates.ENDED)) return false;
  dispatch(gameActions.setPendingBetweenCategoryGroupId(null));
  const { settings } = game();
  const { gameStartTimestamp: startTimestamp } = currentRound;
  const numFinished = select(gameSelectors.getFinishedGameTasks).length;
  // The player gets to the results even if storing fails.
  attempt(() => recordRound({ settings, numFinished, startTimestamp }));
  if (numFinished > 0) attempt(() => saveScore(settings, select(gameSelectors.getCurrentPlayer)));
  return true;
}

function attempt(run: () => void): void {
  try {
    run();
  } catch (error) {
    Logger.error('[GAME] round not recorded', error);
  }
}

/** The results when players pass the phone around are part of the game screen. */
function showFinalResults(): void {
  if (!changeGameState(GameStates.FINAL_RESULTS)) return;
  if (!select(gameSelectors.isShared)) NavigationManager.navigate('Results');
}
