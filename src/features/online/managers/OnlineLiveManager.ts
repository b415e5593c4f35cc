import {
  liveGamePath,
  type OnlineAnswer,
  type OnlineGame,
  type OnlineRound,
  onlineGamePath,
  onlineRoundPath,
} from '@shared/records/online';
import { getTaskPoints } from '@shared/rules/onlineGames';
import { AudioManager } from '@/core/AudioManager';
import { GameStates, GameTaskState, ResultStatus } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { recordRoundCompletion } from '@/data/recordRoundCompletion';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { now } from '@/platform/clock';
import { cloud, deleteField, field, increment, serverTime } from '@/platform/cloud';
import { startInterval, stopTimer } from '@/platform/timers';
import { authSelectors } from '@/store/selectors/authSelectors';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { trackRoundClosed, trackRoundPlayed } from './analytics';
import { buildAnswer } from './answers';
import { OnlineDataManager } from './OnlineDataManager';
import { logFailure, select } from './session';

const TIMER = 'GAME_TIMER_INTERVAL';
const SECOND = 1000;

/** When this device saw the first question of the round; ms. */
let gameStartedAt: number | null = null;
/** The final results that are shown have been counted. */
let isRoundTracked = false;
/** The seconds left that this device has told last, or seen last from another one of the host's. */
let toldSeconds: number | null = null;

const { documents } = cloud;

/** False when it couldn't be written. What listeners have shown meanwhile is taken back by then. */
const attempt = (write: Promise<void>): Promise<boolean> => write.then(() => true, logFailure);

/** What the host needs to run the round; null on all other devices, and while no round is running. */
function getServedRound() {
  const gameId = select(active.getActiveGameId);
  const game = select(active.getActiveGame);
  const round = select(active.getActiveRound);
  return gameId && game && round && select(active.getActiveGameUserIsServer) ? { gameId, game, round } : null;
}

// Questions

const STARTS_FROM: readonly GameStates[] = [GameStates.IDLE, GameStates.ROUND_RESULTS];

/** Shows everybody the next question, or after the last one the final results. */
async function serverStartGameTask(): Promise<boolean> {
  const served = getServedRound();
  if (!served || !STARTS_FROM.includes(served.round.gameState)) return false;
  const { gameId, round } = served;
  const [next] = Object.entries(round.gameTasks)
    .filter(([, { state }]) => state === GameTaskState.IDLE)
    .sort(([, a], [, b]) => a.index - b.index);
  if (!next) return serverShowFinalResults();

  const [taskId, { locationId }] = next;
  AppSettings.setLastLocationID(locationId);
  const started = documents.write((batch) =>
    batch
      .update(onlineRoundPath(gameId, 'current'), {
        gameState: GameStates.ACTIVE,
        currentGameTaskId: taskId,
        [field('gameTasks', taskId, 'state')]: GameTaskState.ACTIVE,
      })
      .update(liveGamePath(gameId), {
        currentTimer: round.gameSettings.gameTimer,
        [field('answers', taskId)]: {},
      }),
  );
  serverSetupGameTimer();
  await attempt(started);
  return true;
}

/** Without a time limit a question ends when everybody has answered. */
function serverSetupGameTimer(): void {
  toldSeconds = null;
  if (select(active.getActiveGameSettings)?.gameTimer) startInterval(TIMER, SECOND, serverUpdateGameTimer);
}

/** Tells everybody how many seconds are left. While the host is offline the clock stands still for all. */
async function serverUpdateGameTimer(): Promise<boolean> {
  const served = getServedRound();
  if (!served || select((state) => state.netinfo.isInternetReachable) === false) return false;
  // The first question couldn't be sent: nobody has a button for it.
  if (served.round.gameState === GameStates.IDLE) return serverStartGameTask();
  const timer = select(active.getActiveGameTimer);
  if (!timer || served.round.gameState !== GameStates.ACTIVE) return false;
  // Another device of the host counts too: only one of them may.
  if (toldSeconds !== null && toldSeconds !== timer.currentValue) {
    toldSeconds = timer.currentValue;
    return false;
  }
  const currentTimer = timer.currentValue - 1;
  toldSeconds = currentTimer;
  if (currentTimer <= 0) return serverEndGameTask();
  return attempt(documents.update(liveGamePath(served.gameId), { currentTimer }));
}

/** Nobody has to wait for the clock when all have answered, or those have left who hadn't. */
function serverCheckAnswersConfirmed(): void {
  if (getServedRound()?.round.gameState !== GameStates.ACTIVE) return;
  const users = Object.keys(select(active.getActiveGame)?.users ?? {});
  const answers = select(active.getActiveGameTask)?.answers;
  if (users.length > 0 && users.every((uid) => answers?.[uid]?.confirmed)) void serverEndGameTask();
}

/** Ends the question and counts its points. */
async function serverEndGameTask(): Promise<boolean> {
  const served = getServedRound();
  if (!served) return false;
  stopTimer(TIMER);
  const taskId = select(active.getActiveGameTaskId);
  const task = select(active.getActiveGameTask);
  const isRunning = task?.state === GameTaskState.ACTIVE && served.round.gameState === GameStates.ACTIVE;
  if (!taskId || !isRunning) return false;
  QVStaticLocation.recordLastPlayedForLocationId(task.locationId);

  const { gameId, round } = served;
  // The round's copy may lack what came while it couldn't be written.
  const answers = { ...task.answers, ...select(active.getLiveGameAnswers)?.[taskId] };
  const points = getTaskPoints(round.scoreMode, answers);
  const isStored = await attempt(
    documents.write((batch) =>
      batch
        .update(onlineRoundPath(gameId, 'current'), {
          gameState: GameStates.ROUND_RESULTS,
          [field('gameTasks', taskId, 'state')]: GameTaskState.FINISHED,
          [field('gameTasks', taskId, 'answers')]: Object.fromEntries(
            Object.entries(answers).map(([uid, answer]) => [uid, { ...answer, score: points[uid] }]),
          ),
        })
        .update(onlineGamePath(gameId), { updated: serverTime, ...creditPlayers(answers, points) }),
    ),
  );
  // The question is running again by now: its next second ends it once more.
  if (!isStored) serverSetupGameTimer();
  return isStored;
}

/** What the answers add to their players' entries. */
function creditPlayers(answers: Record<string, OnlineAnswer>, points: Record<string, number>) {
  return Object.fromEntries(
    Object.entries(answers).flatMap(([uid, { distance }]) => [
      [field('users', uid, 'totalScore'), increment(points[uid])],
      [field('users', uid, 'currentRoundScore'), increment(points[uid])],
      [field('users', uid, 'currentRoundDistance'), increment(distance)],
    ]),
  );
}

// The end of the round

async function serverShowFinalResults(): Promise<boolean> {
  const served = getServedRound();
  if (served?.round.gameState !== GameStates.ROUND_RESULTS) return false;
  return attempt(
    documents.write((batch) =>
      batch
        .update(onlineRoundPath(served.gameId, 'current'), { gameState: GameStates.FINAL_RESULTS })
        .update(onlineGamePath(served.gameId), { updated: serverTime }),
    ),
  );
}

/** Takes everybody back to the lobby. */
async function serverEndRound(): Promise<boolean> {
  const served = getServedRound();
  if (served?.round.gameState !== GameStates.FINAL_RESULTS) return false;
  const { gameId, game } = served;
  const users = Object.entries(game.users ?? {}).flatMap(([uid, { currentRoundScore }]) => [
    [field('users', uid, 'totalRoundsPlayed'), increment(1)],
    [field('users', uid, 'currentRoundFinished'), true],
    [field('users', uid, 'currentRoundScore'), 0],
    [field('users', uid, 'currentRoundDistance'), 0],
    [field('users', uid, 'lastRoundScore'), currentRoundScore],
  ]);
  return attempt(
    documents.write((batch) =>
      batch.delete(onlineRoundPath(gameId, 'current')).update(onlineGamePath(gameId), {
        updated: serverTime,
        currentRoundState: 'idle',
        ...Object.fromEntries(users),
      }),
    ),
  );
}

// The player's own answer

async function setAnswer(coordinate: Coordinate, locationId?: string | null): Promise<boolean> {
  const gameId = select(active.getActiveGameId);
  const uid = select(authSelectors.getUserId);
  const taskId = select(active.getActiveGameTaskId);
  const isOpen =
    select(active.getActiveGameState) === GameStates.ACTIVE && !select(active.getOwnAnswer)?.confirmed;
  const answer = isOpen && uid && buildAnswer(uid, coordinate, locationId);
  if (!gameId || !taskId || !answer) return false;
  AudioManager.playSound('PIN');
  return writeAnswer(gameId, taskId, uid, answer);
}

async function confirmAnswer(): Promise<boolean> {
  const gameId = select(active.getActiveGameId);
  const uid = select(authSelectors.getUserId);
  const taskId = select(active.getActiveGameTaskId);
  const answer = select(active.getOwnAnswer);
  if (!gameId || !uid || !taskId || !answer || answer.confirmed) return false;
  return writeAnswer(gameId, taskId, uid, { ...answer, confirmed: true });
}

const writeAnswer = (gameId: string, taskId: string, uid: string, answer: OnlineAnswer) =>
  attempt(documents.update(liveGamePath(gameId), { [field('answers', taskId, uid)]: answer }));

// What the others do

/** The host copies the answers into the round, as long as the question is open: then they carry its points. */
async function handleDataUpdateAnswers(): Promise<void> {
  const served = getServedRound();
  const taskId = select(active.getActiveGameTaskId);
  if (!served || !taskId || select(active.getActiveGameTask)?.state !== GameTaskState.ACTIVE) return;
  const answers = select(active.getLiveGameAnswers)?.[taskId] ?? null;
  await attempt(
    documents.update(onlineRoundPath(served.gameId, 'current'), {
      [field('gameTasks', taskId, 'answers')]: answers,
    }),
  );
}

/** Everybody follows the host into the round and out of it. */
function handleDataUpdateGame(before: OnlineGame | null): void {
  serverCheckAnswersConfirmed();
  const state = select(active.getActiveGame)?.currentRoundState;
  if (before?.currentRoundState === state) return;
  if (state === 'idle') NavigationManager.navigate('Dashboard');
  else if (select(active.getActiveRound)) NavigationManager.navigate('GameOnline');
}

function handleDataUpdateRound(before: OnlineRound | null): void {
  serverCheckAnswersConfirmed();
  const round = select(active.getActiveRound);
  const isRunning = select(active.getActiveGame)?.currentRoundState === 'active';
  if (!before && round && isRunning) NavigationManager.navigate('GameOnline');

  const state = select(active.getActiveGameState);
  if (before?.gameState === state) return;
  if (state !== GameStates.FINAL_RESULTS) isRoundTracked = false;
  if (state === GameStates.ACTIVE) gameStartedAt ??= now();
  if (state === GameStates.ROUND_RESULTS) playResult();
  if (state === GameStates.FINAL_RESULTS) trackRound();
}

function playResult(): void {
  const answer = select(active.getOwnAnswer);
  const isWon = answer?.resultStatus === ResultStatus.RIGHT || answer?.score === 1;
  if (isWon) AudioManager.playVoice();
  AudioManager.playSound(isWon ? 'WIN' : 'FAIL');
}

function trackRound(): void {
  if (!isRoundTracked) {
    isRoundTracked = true;
    trackRoundPlayed(gameStartedAt);
    recordRoundCompletion(ENGAGEMENT_MODE.ONLINE);
  }
  gameStartedAt = null;
}

/** The host's map is here: the round begins, or goes on where it was left. */
async function serverHandleMapLoaded(): Promise<void> {
  const served = getServedRound();
  if (served?.round.gameState === GameStates.IDLE) await serverStartGameTask();
  else if (served?.round.gameState === GameStates.ACTIVE) {
    serverCheckAnswersConfirmed();
    serverSetupGameTimer();
  }
}

/** A new game's node lies ready before the game does. */
const serverCreateGame = (gameId: string, serverUserId: string) =>
  attempt(documents.set(liveGamePath(gameId), { serverUserId, updated: serverTime }));

/** A new round has neither answers nor a clock yet. */
const serverStartRound = (gameId: string) =>
  attempt(
    documents.update(liveGamePath(gameId), {
      updated: serverTime,
      answers: deleteField,
      currentTimer: deleteField,
    }),
  );

function stop(): void {
  OnlineDataManager.resetLiveGameListener();
  stopTimer(TIMER);
  gameStartedAt = null;
}

function closeGame(): void {
  trackRoundClosed();
  stop();
}

/**
 * Live games: everybody answers the same question at the same time. The host's device runs the round, so what begins
 * with "server" does nothing on the others; each device writes its own answers.
 */
export const OnlineLiveManager = {
  openGame: OnlineDataManager.initializeLiveGameListener,
  serverCreateGame,
  serverStartRound,
  serverStartGameTask,
  serverHandleMapLoaded,
  serverEndRound,
  setAnswer,
  confirmAnswer,
  handleDataUpdateGame,
  handleDataUpdateRound,
  handleDataUpdateAnswers,
  closeGame,
  stop,
};
