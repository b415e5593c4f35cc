import { GameMode, GameStates } from '@/core/enumerations';
import { NavigationManager } from '@/core/NavigationManager';
import { Logger } from '@/platform/logger';
import { cancelConfirmation } from '@/quiz/rounds/confirmation';
import { showRatingPrompt } from '@/services/rating';
import { gameActions } from '@/store/gameActions';
import { gameSelectors } from '../gameSelectors';
import { answerBook } from './answerBook';
import { changeGameState, currentRound, dispatch, game, select } from './currentRound';
import { recordRound, saveScore } from './recordRound';

/** The close button of a round: on to the results, if there are any. */
export function endGame(): void {
  if (game().gameState === GameStates.IDLE) {
    NavigationManager.navigate('Dashboard');
    return;
  }
  if (!finishRound()) return;
  if (select(gameSelectors.getFinishedGameTasks).length === 0) closeGame();
  else showFinalResults();
}

/** The close button of the results: back to the dashboard. */
export function closeGame(): void {
  finishRunningRound();
  NavigationManager.navigate('Dashboard');
  showRatingPrompt();
  forgetRound();
}

/** The back key, on the game screen and on the results; it acts like the close button and always takes the press. */
export function handleBack(): true {
  if (game().gameState === GameStates.FINAL_RESULTS) closeGame();
  else endGame();
  return true;
}

/** The player is elsewhere already. */
export function leaveRound(): void {
  finishRunningRound();
  if (game().gameState !== GameStates.IDLE) forgetRound();
}

export function finishRunningRound(): void {
  if (currentRound.isStartingGame) finishRound();
}

/** Ends the round with all that is counted and stored then; false when it has ended before. */
function finishRound(): boolean {
  cancelConfirmation();
  answerBook.settle();
  currentRound.isStartingGame = false;
  if (!changeGameState(GameStates.ENDED)) return false;
  dispatch(gameActions.setPendingBetweenCategoryGroupId(null));
  const { settings } = game();
  const { gameStartTimestamp: startTimestamp } = currentRound;
  const numFinished = select(gameSelectors.getFinishedGameTasks).length;
  // Whatever fails here, the player gets on to the results.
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

/** Players who pass the phone around see their results on the game screen. */
function showFinalResults(): void {
  if (!changeGameState(GameStates.FINAL_RESULTS)) return;
  if (game().settings?.gameMode !== GameMode.LOCAL_MULTIPLAYER) NavigationManager.navigate('Results');
}

function forgetRound(): void {
  dispatch(gameActions.clearSession());
  dispatch(gameActions.reset());
}
