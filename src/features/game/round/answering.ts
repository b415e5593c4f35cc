import { AudioManager } from '@/core/AudioManager';
import { GameStates, GameType, ResultStatus } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { GameSettings } from '@/core/settings/GameSettings';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { cancelConfirmation, confirmSoon } from '@/quiz/rounds/confirmation';
import { GameUtils } from '@/quiz/rounds/GameUtils';
import type { GameAnswer, GameTask } from '@/store/gameRecords';
import { gameActions } from '@/store/gameReducer';
import { gameSelectors } from '../gameSelectors';
import { answerRecorder } from './answerRecorder';
import { changeGameState, dispatch, game, select } from './currentRound';
import { endGameTask, finishTask } from './questions';
import { recordAnswer, recordReveal } from './recordAnswer';

/** The open question and the player whose turn it is; null while no answer is accepted. */
function getTurn(): { task: GameTask; playerId: string; answer: GameAnswer | null } | null {
  const { gameState, currentPlayerId: playerId } = game();
  const task = select(gameSelectors.getCurrentGameTask);
  const answer = select(gameSelectors.getCurrentPlayerAnswer);
  if (gameState !== GameStates.ACTIVE || !task || !playerId) return null;
  return { task, playerId, answer };
}

function storeAnswer(task: GameTask, answer: GameAnswer): GameTask {
  const answered = { ...task, answers: { ...task.answers, [answer.userId]: answer } };
  dispatch(gameActions.updateGameTask(answered));
  return answered;
}

/**
 * Sets the current player's answer, which can be changed until it is confirmed. Without a location it is a tap that hit
 * no place. It confirms itself after a moment in speed mode, and where a tap is a clear choice.
 */
export function setAnswer(coordinate: Coordinate, location?: QVStaticLocation | null): void {
  const turn = getTurn();
  if (!turn) return;
  const isConfirming =
    select(gameSelectors.getCurrentGameType) === GameType.OPTIONS ||
    select(gameSelectors.getCurrentShowLocationOptions) ||
    GameSettings.getSpeedMode();
  storeAnswer(turn.task, {
    userId: turn.playerId,
    coordinate,
    locationId: location?.uuid,
    confirmed: false,
    isConfirming,
    resultStatus: ResultStatus.NO_RESULT,
  });
  if (isConfirming) confirmSoon(confirmAnswer);
  else AudioManager.playSound('PIN');
}

/** Grades the current player's answer and goes on. */
export function confirmAnswer(): void {
  cancelConfirmation();
  const { settings } = game();
  const { task, answer } = getTurn() ?? {};
  if (!settings || !task || !answer) return;
  const result = GameUtils.getResultForGameAnswer(task, answer, true, GameSettings.getCountryMode());
  const confirmed = { ...answer, ...result, confirmed: true };
  const answered = storeAnswer(task, confirmed);

  const isShared = select(gameSelectors.isShared);
  const isWrong = confirmed.resultStatus === ResultStatus.WRONG;
  answerRecorder.record({
    store: () => recordAnswer(settings, task, confirmed),
    notify() {
      if (!isShared) dispatch(isWrong ? gameActions.wrongAnswer() : gameActions.correctAnswer());
    },
  });
  switchToNextPlayer(answered);
}

/** Gives the turn to the next player, or shows the result when all have answered. */
function switchToNextPlayer({ answers }: GameTask): void {
  const next = select(gameSelectors.getSortedGamePlayers).find(({ uuid }) => !answers[uuid]);
  if (next) dispatch(gameActions.switchToNextPlayer(next));
  else endGameTask();
}

/** Shows the right answer, which ends the question. */
export function revealAnswer(): void {
  cancelConfirmation();
  const { settings } = game();
  const task = select(gameSelectors.getCurrentGameTask);
  if (!settings || !task || !changeGameState(GameStates.REVEALED)) return;
  recordReveal(settings, task);
  finishTask(task);
}
