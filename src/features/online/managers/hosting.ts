import { liveGamePath, type OnlineAnswer, onlineGamePath, onlineRoundPath } from '@shared/records/online';
import { getTaskPoints } from '@shared/rules/onlineGames';
import { GameStates, GameTaskState } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { cloud, deleteField, field, increment, serverTime } from '@/platform/cloud';
import { startInterval, stopTimer } from '@/platform/timers';
import { API_METHODS, FirebaseManager } from '@/services/account/FirebaseManager';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { attempt, logFailure, select } from './session';

// The host's device runs a live round. On all other devices functions that begin with "server" do nothing.

const TIMER = 'GAME_TIMER_INTERVAL';
const SECOND = 1000;

/** The last seconds that this device has sent, or received from another device of the host. */
let sentSeconds: number | null = null;
/** Whether the answers are being copied into the round. */
let isCopying = false;
/** Whether the server is being asked who is connected. */
let isLooking = false;

const { documents } = cloud;

/** Creates the live data of a new game, before the game itself. */
export const serverCreateGame = (gameId: string, serverUserId: string) =>
  attempt(documents.set(liveGamePath(gameId), { serverUserId, updated: serverTime }));

/** Resets answers and clock for a new round. */
export const serverStartRound = (gameId: string) =>
  attempt(
    documents.update(liveGamePath(gameId), {
      updated: serverTime,
      answers: deleteField,
      currentTimer: deleteField,
    }),
  );

/** The game and its round, if this device has to run it. Otherwise null. */
function getServedRound() {
  const gameId = select(active.getActiveGameId);
  const game = select(active.getActiveGame);
  const round = select(active.getActiveRound);
  return gameId && game && round && select(active.getActiveGameUserIsServer) ? { gameId, game, round } : null;
}

// Questions

const STARTS_FROM: readonly GameStates[] = [GameStates.IDLE, GameStates.ROUND_RESULTS];

/** Shows the next question to everybody, or the final results after the last one. */
export async function serverStartGameTask(): Promise<boolean> {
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
        answers: { [taskId]: {} },
      }),
  );
  serverSetupGameTimer();
  await attempt(started);
  return true;
}

/** Starts the clock of a question. Without a time limit the question ends when all have answered. */
function serverSetupGameTimer(): void {
  sentSeconds = null;
  if (select(active.getActiveGameSettings)?.gameTimer) startInterval(TIMER, SECOND, serverUpdateGameTimer);
}

/** Sends the remaining seconds to everybody. While the server can't be reached, the clock stops for all. */
async function serverUpdateGameTimer(): Promise<boolean> {
  const served = getServedRound();
  if (!served || select((state) => state.netinfo.isInternetReachable) === false) return false;
  // Sending the first question has failed. It is tried again here, because there is no button for it.
  if (served.round.gameState === GameStates.IDLE) return serverStartGameTask();
  const timer = select(active.getActiveGameTimer);
  if (!timer || served.round.gameState !== GameStates.ACTIVE) return false;
  // Another device of the host is also counting. Only one of them may.
  if (sentSeconds !== null && sentSeconds !== timer.currentValue) {
    sentSeconds = timer.currentValue;
    return false;
  }
  const currentTimer = timer.currentValue - 1;
  sentSeconds = currentTimer;
  if (currentTimer <= 0) return serverEndGameTask();
  void serverSkipAbsentPlayers();
  return attempt(documents.update(liveGamePath(served.gameId), { currentTimer }));
}

/** Ends the question when all players have answered. */
export function serverCheckAnswersConfirmed(): void {
  if (findAwaitedPlayers()?.length === 0) void serverEndGameTask();
}

/** The players whose answers are missing; null when no question is open. */
function findAwaitedPlayers(): string[] | null {
  const served = getServedRound();
  if (served?.round.gameState !== GameStates.ACTIVE) return null;
  const answers = select(active.getActiveGameTask)?.answers;
  return Object.keys(served.game.users ?? {}).filter((uid) => !answers?.[uid]?.confirmed);
}

/**
 * Ends the question when only absent players are missing. A player counts as absent after giving no answer to the
 * previous question either while the server doesn't see them. So a short loss of the network costs nobody an answer,
 * and a lost phone delays the others only once.
 */
async function serverSkipAbsentPlayers(): Promise<void> {
  const served = getServedRound();
  const task = select(active.getActiveGameTask);
  const before = task && served?.round.gameTasks[task.index - 1];
  if (isLooking || !before) return;
  const mayBeGone = (uid: string) =>
    uid !== served.game.serverUserId && !before.answers?.[uid] && !task.answers?.[uid];
  if (!findAwaitedPlayers()?.every(mayBeGone)) return;
  isLooking = true;
  const absent = await findAbsentPlayers(served.gameId);
  isLooking = false;
  const isSame = select(active.getActiveGameTask)?.index === task.index;
  if (isSame && findAwaitedPlayers()?.every((uid) => absent.includes(uid))) await serverEndGameTask();
}

async function findAbsentPlayers(gameId: string): Promise<readonly string[]> {
  try {
    return (await FirebaseManager.callAPI(API_METHODS.FIND_ABSENT, { gameId })).uids;
  } catch (error) {
    logFailure(error);
    return [];
  }
}

/** Ends the question and counts the points. */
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
  // The round's copy may lack answers that couldn't be written.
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
  // The question is open again. The next second tries to end it once more.
  if (!isStored) serverSetupGameTimer();
  return isStored;
}

/** The changes of the players' scores that result from the answers. */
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

/** Ends the round and returns everybody to the lobby. */
export async function serverEndRound(): Promise<boolean> {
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

// Reactions to the players

/**
 * Copies new answers into the round while the question is open. Only one copy is sent at a time. Answers that arrive
 * meanwhile are copied together afterwards.
 */
export async function serverCopyAnswers(): Promise<void> {
  const served = getServedRound();
  const taskId = select(active.getActiveGameTaskId);
  const isOpen = select(active.getActiveGameTask)?.state === GameTaskState.ACTIVE;
  if (isCopying || !served || !taskId || !isOpen) return;
  const answers = select(active.getLiveGameAnswers)?.[taskId] ?? null;
  isCopying = true;
  await attempt(
    documents.update(onlineRoundPath(served.gameId, 'current'), {
      [field('gameTasks', taskId, 'answers')]: answers,
    }),
  );
  isCopying = false;
  if (answers !== (select(active.getLiveGameAnswers)?.[taskId] ?? null)) await serverCopyAnswers();
}

/** Starts or continues the round when the host's map has loaded. */
export async function serverHandleMapLoaded(): Promise<void> {
  const served = getServedRound();
  if (served?.round.gameState === GameStates.IDLE) await serverStartGameTask();
  else if (served?.round.gameState === GameStates.ACTIVE) {
    serverCheckAnswersConfirmed();
    serverSetupGameTimer();
  }
}

export const serverStopTimer = () => stopTimer(TIMER);
