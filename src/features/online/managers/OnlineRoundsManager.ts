import { type OnlineAnswer, type OnlineRound, onlineRoundPath } from '@shared/records/online';
import { AlertManager } from '@/core/AlertManager';
import { AudioManager } from '@/core/AudioManager';
import { GameStates, ResultStatus } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { recordDay } from '@/data/recordRoundCompletion';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { localizedString } from '@/localisation/localizedString';
import { now } from '@/platform/clock';
import { cloud } from '@/platform/cloud';
import { startInterval, stopTimer } from '@/platform/timers';
import { cancelConfirmation, confirmSoon } from '@/quiz/rounds/confirmation';
import { API_METHODS, FirebaseManager } from '@/services/account/FirebaseManager';
import { DialogsManager } from '@/services/DialogsManager';
import { NotificationsManager } from '@/services/NotificationsManager';
import { onlineActiveActions } from '@/store/onlineActiveReducer';
import { AnswerStates } from '@/store/onlineRecords';
import { authSelectors } from '@/store/selectors/authSelectors';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { onlineSelectors } from '../selectors/onlineSelectors';
import { countRound, getRoundKey, trackRoundClosed } from './analytics';
import { buildAnswer } from './answers';
import { dispatch, logFailure, select, showFailure } from './session';

const TIMER = 'ROUNDS_GAME_TIMER_INTERVAL';
const SECOND = 1000;

/** The answer when the time has run out. */
const LATE: OnlineAnswer = {
  coordinate: { latitude: 0, longitude: 0 },
  locationId: null,
  resultStatus: ResultStatus.TIMER_ENDED,
  distance: 9_999_000,
  confirmed: true,
  score: 0,
};

/** When the player started the round, ms since 1970. */
let gameStartedAt: number | null = null;
/** Whether the next question starts as soon as the answer has been sent. */
let shouldMoveToNextLocation = false;
/** The key of the round that the player is in (`getRoundKey`). */
let playedRound: string | null = null;

const setState = (state: GameStates) => dispatch(onlineActiveActions.setGameState(state));
const setAnswerState = (state: AnswerStates, of?: OnlineAnswer) =>
  dispatch(onlineActiveActions.setActiveAnswerState(state, of));
const getState = () => select(active.getActiveGameState);

function refuse(key: string): false {
  AlertManager.showError(localizedString(key));
  return false;
}

// The round

/** The present round of a game. On a slow network it arrives some seconds after the game. */
const receiveRound = (gameId: string) =>
  new Promise<OnlineRound | null>((resolve) => {
    const receive = (round: OnlineRound | null) => {
      stop();
      resolve(round);
    };
    const stop = cloud.documents.listen(onlineRoundPath(gameId, 'current'), receive, () => receive(null));
  });

/** Starts or continues the player's round. */
async function startRound(): Promise<boolean> {
  const gameId = select(active.getActiveGameId);
  const user = select(active.getActiveGameUser);
  if (!gameId || !user || user.currentRoundFinished) return refuse('online_error_user_finished');
  // The player may close the game while this waits.
  const isClosed = () => select(active.getActiveGameId) !== gameId;
  const round = select(active.getActiveRound) ?? (await receiveRound(gameId));
  if (isClosed()) return false;
  if (!round) return refuse('online_error_round_not_found');
  if (select(active.getActiveRoundVersionMismatch) || !select(active.getActiveRoundCategory))
    return refuse('multiplayer_error_version_mismatch');
  if (!user.currentRoundStarted) {
    try {
      await FirebaseManager.callAPI(API_METHODS.START_ROUND, { gameId });
    } catch (error) {
      return showFailure(error);
    }
    if (isClosed()) return false;
  }
  stop();
  playedRound = getRoundKey();
  gameStartedAt = now();
  setState(GameStates.START_GAME);
  dispatch(onlineActiveActions.setActiveGameTaskId(null));
  NavigationManager.navigate('GameOnline');
  return true;
}

const STARTS_FROM: readonly GameStates[] = [GameStates.IDLE, GameStates.ROUND_RESULTS, GameStates.START_GAME];

/** Shows the next unanswered question, or the final results. */
function startGameTask(): boolean {
  const uid = select(authSelectors.getUserId);
  const round = select(active.getActiveRound);
  const isRunning = select(active.getActiveGame)?.currentRoundState === 'active';
  if (!uid || !round || !isRunning || !STARTS_FROM.includes(getState())) return false;
  const taskIds = select(active.getActiveRoundSortedGameTaskIds);
  if (taskIds.length === 0) return false;
  // The server's copy of the round may not contain the last answer yet.
  const justAnswered = select(active.getActiveGameTaskId);
  const next = taskIds.find((id) => !round.gameTasks[id].answers?.[uid] && id !== justAnswered);
  if (!next) return showFinalResults();

  shouldMoveToNextLocation = false;
  const { locationId } = round.gameTasks[next];
  AppSettings.setLastLocationID(locationId);
  QVStaticLocation.recordLastPlayedForLocationId(locationId);
  const { gameTimer } = round.gameSettings;
  dispatch(onlineActiveActions.setActiveGameTaskId(next));
  dispatch(onlineActiveActions.setActiveTimerValue(gameTimer));
  setState(GameStates.ACTIVE);
  if (gameTimer) startInterval(TIMER, SECOND, updateGameTimer);
  return true;
}

/** Counts the seconds. When the time is over, the present answer counts. */
function updateGameTimer(): boolean {
  const timer = select(active.getActiveGameTimer);
  if (!timer || getState() !== GameStates.ACTIVE) return false;
  const secondsLeft = timer.currentValue - 1;
  dispatch(onlineActiveActions.setActiveTimerValue(secondsLeft));
  if (secondsLeft > 0) return true;
  if (!select(active.getOwnAnswer)) keepAnswer(LATE);
  confirmAnswer();
  return true;
}

// The answer

function keepAnswer(answer: OnlineAnswer): void {
  const uid = select(authSelectors.getUserId);
  const taskId = select(active.getActiveGameTaskId);
  if (!uid || !taskId) return;
  dispatch(onlineActiveActions.setActiveAnswer(taskId, uid, answer));
  setAnswerState(AnswerStates.SET);
}

function setAnswer(coordinate: Coordinate, locationId?: string | null): boolean {
  const uid = select(authSelectors.getUserId);
  const isOpen = getState() === GameStates.ACTIVE && !select(active.getOwnAnswer)?.confirmed;
  const answer = isOpen && uid && buildAnswer(uid, coordinate, locationId);
  if (!answer) return false;
  recordDay();
  AudioManager.playSound('PIN');
  keepAnswer(answer);
  if (answer.confirmed) confirmSoon(confirmAnswer);
  return true;
}

function confirmAnswer(): void {
  const answer = select(active.getOwnAnswer);
  if (!answer || select(active.getActiveAnswerState) !== AnswerStates.SET) return;
  keepAnswer({ ...answer, confirmed: true });
  setAnswerState(AnswerStates.CONFIRMED);
  setState(GameStates.ROUND_RESULTS);
  if (answer.resultStatus === ResultStatus.WRONG) AudioManager.playSound('FAIL');
  if (answer.resultStatus === ResultStatus.RIGHT) {
    AudioManager.playVoice();
    AudioManager.playSound('WIN');
  }
  void sendAnswer();
}

const CAN_BE_SENT: readonly AnswerStates[] = [AnswerStates.CONFIRMED, AnswerStates.ERROR];

/** Sends the answer. If that fails, the player is told only when they want to go on. */
async function sendAnswer(): Promise<boolean> {
  const gameId = select(active.getActiveGameId);
  const gameTaskId = select(active.getActiveGameTaskId);
  const answer = select(active.getOwnAnswer);
  if (!gameId || !gameTaskId || !answer || !CAN_BE_SENT.includes(select(active.getActiveAnswerState)))
    return false;
  setAnswerState(AnswerStates.SENDING);
  try {
    await FirebaseManager.callAPI(API_METHODS.SEND_ANSWER, { gameId, gameTaskId, answer });
  } catch (error) {
    setAnswerState(AnswerStates.ERROR, answer);
    return shouldMoveToNextLocation ? showFailure(error) : logFailure(error);
  }
  setAnswerState(AnswerStates.SENT, answer);
  if (shouldMoveToNextLocation) moveToNextLocation();
  return true;
}

/** Continues when the answer has been sent. If sending has failed, it tries again. */
function moveToNextLocation(): void {
  if (select(active.getActiveAnswerState) === AnswerStates.SENT) {
    startGameTask();
    return;
  }
  shouldMoveToNextLocation = true;
  void sendAnswer();
}

// The end

function showFinalResults(): boolean {
  stop();
  if (!select(active.getActiveGame)) return false;
  setState(GameStates.FINAL_RESULTS);
  countRound(gameStartedAt);
  gameStartedAt = null;
  trackRoundClosed();
  return true;
}

/** Ends the player's round. The game stays open. */
async function endRound(): Promise<void> {
  const gameId = select(active.getActiveGameId);
  const round = playedRound;
  if (gameId) await FirebaseManager.callAPI(API_METHODS.END_ROUND, { gameId }).catch(showFailure);
  // News of the game may have closed the round before the reply, and the player may be in the next one.
  if (playedRound === round) closeRound();
}

function closeRound(): void {
  stop();
  playedRound = null;
  setState(GameStates.CLOSED);
  NavigationManager.navigate('Dashboard');
  // Offers notices, because the others may play much later. Each device asks once.
  const isWanted =
    select(onlineSelectors.getUser)?.notificationsEnabled && !NotificationsManager.isUndecided();
  if (!isWanted && NotificationsManager.isSupported()) DialogsManager.showNotificationsPrompt();
}

/**
 * While the player is still playing, the host may end the round and start another one, or the player may have finished
 * it on another device.
 */
function handleDataUpdateGame(): void {
  if (!playedRound) return;
  const isRunning = select(active.getActiveGame)?.currentRoundState === 'active';
  const isOver = !isRunning || playedRound !== getRoundKey();
  const isPlaying = getState() !== GameStates.FINAL_RESULTS;
  const isFinished = isPlaying && select(active.getActiveGameUser)?.currentRoundFinished;
  if (!isOver && !isFinished) return;
  if (isPlaying) refuse(isOver ? 'online_error_round_ended' : 'online_error_user_finished');
  closeRound();
}

/** Ends the round for everybody when some players don't finish it. Only the host can do that. */
async function serverEndRound(): Promise<boolean> {
  const gameId = select(active.getActiveGameId);
  if (!gameId || !select(active.getActiveGameUserIsServer)) return false;
  try {
    await FirebaseManager.callAPI(API_METHODS.SERVER_END_ROUND, { gameId });
    return true;
  } catch (error) {
    return logFailure(error);
  }
}

/** Resets everything, so that nothing is left for the next round. */
function stop(): void {
  stopTimer(TIMER);
  cancelConfirmation();
  shouldMoveToNextLocation = false;
}

/** Games with rounds that each player can play at another time. */
export const OnlineRoundsManager = {
  startRound,
  handleMapLoaded: startGameTask,
  setAnswer,
  confirmAnswer,
  moveToNextLocation,
  endRound,
  serverEndRound,
  handleDataUpdateGame,
  closeGame(): void {
    stop();
    playedRound = null;
    gameStartedAt = null;
  },
};
