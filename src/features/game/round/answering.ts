import { AudioManager } from '@/core/AudioManager';
import { GameMode, GameStates, GameTaskState, GameType, ResultStatus } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { GameSettings } from '@/core/settings/GameSettings';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { cancelConfirmation, confirmSoon } from '@/quiz/rounds/confirmation';
import { GameUtils } from '@/quiz/rounds/GameUtils';
import { gameActions } from '@/store/gameActions';
import type { GameAnswer, GameTask } from '@/store/gameRecords';
import { gameSelectors } from '../gameSelectors';
import { answerBook } from './answerBook';
import { changeGameState, dispatch, game, select } from './currentRound';
import { endGameTask } from './questions';
import { recordAnswer, recordReveal } from './recordAnswer';

/** Whose turn it is with which question; null while no answer is taken. */
function getTurn(): { task: GameTask; playerId: string; answer: GameAnswer | null } | null {
  const { gameState, currentPlayerId: playerId } = game();
  const task = select(gameSelectors.getCurrentGameTask);
  const answer = select(gameSelectors.getCurrentPlayerAnswer);
  if (gameState !== GameStates.ACTIVE || !task || !playerId || answer?.confirmed) return null;
  return { task, playerId, answer };
}

function storeAnswer(task: GameTask, answer: GameAnswer): GameTask {
  const answered = { ...task, answers: { ...task.answers, [answer.userId]: answer } };
  dispatch(gameActions.updateGameTask(answered));
  return answered;
}

/**
 * The current player's answer; another one replaces it until it is confirmed. Without a location it is a bare tap.
 * Where a tap is a clear choice, and in speed mode, it confirms itself in a moment.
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

/** The map was touched again, to look closer or to answer anew: the answer waits for its button. */
export function keepAnswerOpen(): void {
  const { task, answer } = getTurn() ?? {};
  if (!task || !answer?.isConfirming || task.gameType !== GameType.MAP) return;
  cancelConfirmation();
  storeAnswer(task, { ...answer, isConfirming: false });
}

/** Grades the answer of the current player and moves the round on. */
export function confirmAnswer(): void {
  cancelConfirmation();
  const { settings } = game();
  const { task, answer } = getTurn() ?? {};
  if (!settings || !task || !answer) return;
  const result = GameUtils.getResultForGameAnswer(task, answer, true, GameSettings.getCountryMode());
  const confirmed = { ...answer, ...result, confirmed: true };
  const answered = storeAnswer(task, confirmed);

  const isShared = settings.gameMode === GameMode.LOCAL_MULTIPLAYER;
  const isWrong = confirmed.resultStatus === ResultStatus.WRONG;
  answerBook.add({
    record: () => recordAnswer(settings, task, confirmed),
    count() {
      if (!isShared) dispatch(isWrong ? gameActions.wrongAnswer() : gameActions.correctAnswer());
    },
  });
  if (isShared) switchToNextPlayer(answered);
  else endGameTask();
}

/** Hands the phone over; when everybody has answered the result shows. */
function switchToNextPlayer({ answers }: GameTask): void {
  const next = select(gameSelectors.getSortedGamePlayers).find(({ uuid }) => !answers[uuid]?.confirmed);
  if (next) dispatch(gameActions.switchToNextPlayer(next));
  else endGameTask();
}

/** Gives the question up. */
export function revealAnswer(): void {
  cancelConfirmation();
  const { settings } = game();
  const task = select(gameSelectors.getCurrentGameTask);
  if (!settings || !task || !changeGameState(GameStates.REVEALED)) return;
  recordReveal(settings, task);
  dispatch(gameActions.updateGameTask({ ...task, state: GameTaskState.FINISHED }));
}
