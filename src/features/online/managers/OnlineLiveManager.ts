import { liveGamePath, type OnlineAnswer, type OnlineGame, type OnlineRound } from '@shared/records/online';
import { AudioManager } from '@/core/AudioManager';
import { GameStates } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { NavigationManager } from '@/core/NavigationManager';
import { recordDay } from '@/data/recordRoundCompletion';
import { now } from '@/platform/clock';
import { CloudError, cloud, field } from '@/platform/cloud';
import { authSelectors } from '@/store/selectors/authSelectors';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { countRound, trackRoundClosed } from './analytics';
import { buildAnswer } from './answers';
import {
  serverCheckAnswersConfirmed,
  serverCopyAnswers,
  serverCreateGame,
  serverEndRound,
  serverHandleMapLoaded,
  serverStartGameTask,
  serverStartRound,
  serverStopTimer,
} from './hosting';
import { OnlineDataManager } from './OnlineDataManager';
import { logFailure, select } from './session';

/** When this device showed the first question of the round, ms. */
let gameStartedAt: number | null = null;

// The player's own answer

async function setAnswer(coordinate: Coordinate, locationId?: string | null): Promise<boolean> {
  const gameId = select(active.getActiveGameId);
  const uid = select(authSelectors.getUserId);
  const taskId = select(active.getActiveGameTaskId);
  const isOpen =
    select(active.getActiveGameState) === GameStates.ACTIVE && !select(active.getOwnAnswer)?.confirmed;
  const answer = isOpen && uid && buildAnswer(uid, coordinate, locationId);
  if (!gameId || !taskId || !answer) return false;
  recordDay();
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

/** Sends an answer. Without a network it tries again as long as the question is open. */
async function writeAnswer(
  gameId: string,
  taskId: string,
  uid: string,
  answer: OnlineAnswer,
): Promise<boolean> {
  try {
    await cloud.documents.update(liveGamePath(gameId), { [field('answers', taskId, uid)]: answer });
    return true;
  } catch (error) {
    const isLate = error instanceof CloudError && error.code === 'deadline-exceeded';
    const isOpen =
      select(active.getActiveGameId) === gameId &&
      select(active.getActiveGameTaskId) === taskId &&
      select(active.getActiveGameState) === GameStates.ACTIVE;
    // If the player has chosen another answer meanwhile, that one is sent instead.
    if (isLate && isOpen && !select(active.getOwnAnswer)) return writeAnswer(gameId, taskId, uid, answer);
    return logFailure(error);
  }
}

// The course of the round

/** Follows the host into the round and out of it. */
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
  if (state === GameStates.ACTIVE) gameStartedAt ??= now();
  if (state === GameStates.ROUND_RESULTS) playResult();
  if (state !== GameStates.FINAL_RESULTS) return;
  countRound(gameStartedAt);
  gameStartedAt = null;
}

function playResult(): void {
  // The host has already counted the points. When nobody is right, the nearest answer wins.
  const answers = select(active.getActiveGameTask)?.answers;
  const isWon = answers?.[select(authSelectors.getUserId) ?? '']?.score === 1;
  if (isWon) AudioManager.playVoice();
  AudioManager.playSound(isWon ? 'WIN' : 'FAIL');
}

function stop(): void {
  OnlineDataManager.resetLiveGameListener();
  serverStopTimer();
  gameStartedAt = null;
}

function closeGame(): void {
  trackRoundClosed();
  stop();
}

/**
 * Games in which all players answer the same question at the same time. The host's device runs the round, so functions
 * that begin with "server" do nothing on the others. Each device writes its own answers.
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
  handleDataUpdateAnswers: serverCopyAnswers,
  closeGame,
  stop,
};
