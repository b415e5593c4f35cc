import {
  type LiveGameNode,
  liveGamePath,
  type OnlineGame,
  type OnlineRound,
  onlineGamePath,
  onlineRoundPath,
} from '@shared/records/online';
import { normalizeGameCode } from '@shared/rules/onlineGames';
import { LoadingStates } from '@/core/enumerations';
import { cloud } from '@/platform/cloud';
import { startInterval, stopTimer } from '@/platform/timers';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import type { AuthUser } from '@/store/authReducer';
import { onlineActiveActions } from '@/store/onlineActiveReducer';
import { onlineGamesActions } from '@/store/onlineReducer';
import type { UserDocument } from '@/store/userReducer';
import { onlineActiveSelectors } from '../selectors/onlineActiveSelectors';
import { onlineSelectors } from '../selectors/onlineSelectors';
import { dispatch, logFailure, select } from './session';

const SILENCE_TIMER = 'LIVE_GAME_SILENCE';
/** After so long without news of a live game, the device asks the server whether its own connection works, ms. */
const SILENCE = 1200;

type Stop = () => void;

/** The functions that react to changes. The store already has the new record; they receive the old one. */
interface Followers {
  openGame(gameId: string): void;
  /** Called after a restart of the app during a live round. */
  resumeGame(gameId: string): void;
  handleDataUpdateGame(before: OnlineGame | null): void;
  handleDataUpdateRound(before: OnlineRound | null): void;
  handleDataUpdateAnswers(): void;
  /** The open game isn't in the player's list any more. */
  handleGameRemoved(game: OnlineGame | null, isDeleted: boolean): Promise<void>;
}

let followers: Followers;

/** The listeners of a game's rounds or of its live data. */
interface Following {
  gameId: string;
  stops: Stop[];
}

/** The account whose games are in the list. */
let userId: string | null = null;
const gameListeners = new Map<string, Stop>();
/** The game that the player has just joined. It opens as soon as it has loaded. */
let pendingGameId: string | null = null;
let rounds: Following | null = null;
let live: Following | null = null;

/**
 * Called when the player signs in or out, or the account's document changes. It may be called several times with the
 * same values.
 */
function onAuthStateChanged(user: AuthUser | null, document: UserDocument | null): void {
  if (user?.isAnonymous) return;
  const uid = user?.uid ?? null;
  if (uid !== userId) {
    // Another account may be in the same game, and needs its own data.
    stopGameListeners();
    dispatch(onlineGamesActions.reset());
    userId = uid;
  }
  if (user && !document) return;
  followGames(
    Object.entries(document?.games ?? {}).flatMap(([gameId, isListed]) => (isListed ? gameId : [])),
  );
}

function followGames(gameIds: readonly string[]): void {
  for (const gameId of gameIds) if (!gameListeners.has(gameId)) followGame(gameId);
  for (const gameId of [...gameListeners.keys()]) if (!gameIds.includes(gameId)) forgetGame(gameId);
}

function followGame(gameId: string): void {
  dispatch(onlineGamesActions.updateGameState(gameId, LoadingStates.LOADING));
  const stop = cloud.documents.listen(
    onlineGamePath(gameId),
    (game) => (game ? receiveGame(gameId, game) : removeGame(gameId, true)),
    (error) => dispatch(onlineGamesActions.updateGameState(gameId, LoadingStates.ERROR, error)),
  );
  gameListeners.set(gameId, stop);
}

function receiveGame(gameId: string, game: OnlineGame): void {
  // Another game may have been open until now. Its players have nothing to do with those of this one.
  const before = getActiveGameId() === gameId ? select(onlineActiveSelectors.getActiveGame) : null;
  const isFirst = !select((state) => onlineSelectors.getGame(state, { gameId }));
  dispatch(onlineGamesActions.updateGame(gameId, game));
  if (pendingGameId === gameId) {
    pendingGameId = null;
    followers.openGame(gameId);
  } else if (isFirst && game.type === 'live' && game.currentRoundState === 'active' && !getActiveGameId()) {
    followers.resumeGame(gameId);
  }
  if (getActiveGameId() === gameId) followers.handleDataUpdateGame(before);
}

/**
 * Removes a game from the list. If it is open, the player returns to the home view, because nothing can be done without
 * its record.
 */
function removeGame(gameId: string, isDeleted = false): void {
  const openGame = getActiveGameId() === gameId ? select(onlineActiveSelectors.getActiveGame) : undefined;
  dispatch(onlineGamesActions.removeGame(gameId));
  if (openGame !== undefined) void followers.handleGameRemoved(openGame, isDeleted);
}

function forgetGame(gameId: string): void {
  gameListeners.get(gameId)?.();
  gameListeners.delete(gameId);
  removeGame(gameId);
}

function stopGameListeners(): void {
  followGames([]);
}

const getActiveGameId = (): string | null => select(onlineActiveSelectors.getActiveGameId);

/** Follows the present and the last round of the open game. */
function initializeActiveGameListeners(gameId: string): void {
  if (rounds?.gameId === gameId) return;
  resetActiveGameListener();
  dispatch(onlineActiveActions.updateCurrentRound(LoadingStates.LOADING, null, null));
  dispatch(onlineActiveActions.updateLastRound(LoadingStates.LOADING, null, null));
  const { SUCCESS, IDLE, ERROR } = LoadingStates;
  rounds = {
    gameId,
    stops: [
      cloud.documents.listen(
        onlineRoundPath(gameId, 'current'),
        (round) => {
          const before = select(onlineActiveSelectors.getActiveRound);
          dispatch(onlineActiveActions.updateCurrentRound(round ? SUCCESS : IDLE, null, round));
          followers.handleDataUpdateRound(before);
        },
        (error) => {
          const round = select(onlineActiveSelectors.getActiveRound);
          dispatch(onlineActiveActions.updateCurrentRound(ERROR, error, round));
        },
      ),
      cloud.documents.listen(
        onlineRoundPath(gameId, 'last'),
        (round) => dispatch(onlineActiveActions.updateLastRound(round ? SUCCESS : IDLE, null, round)),
        (error) =>
          dispatch(
            onlineActiveActions.updateLastRound(ERROR, error, select(onlineActiveSelectors.getLastRound)),
          ),
      ),
    ],
  };
}

function resetActiveGameListener(): void {
  for (const stop of rounds?.stops ?? []) stop();
  rounds = null;
}

/** Listens to the answers and the clock of a live game. */
function initializeLiveGameListener(gameId: string): void {
  if (live?.gameId === gameId) return;
  resetLiveGameListener();
  live = {
    gameId,
    stops: [
      cloud.documents.listen(liveGamePath(gameId), receiveLive, logFailure),
      () => stopTimer(SILENCE_TIMER),
    ],
  };
}

function receiveLive(node: LiveGameNode | null): void {
  // The clock ticks every second. When it stops, either the host is gone or this device's own connection, and only the
  // server's answer tells which. In the lobby nobody waits for it.
  startInterval(SILENCE_TIMER, SILENCE, () => {
    if (select(onlineActiveSelectors.getActiveRound)) cloud.documents.checkConnection();
  });
  const before = select(onlineActiveSelectors.getLiveGameAnswers);
  const answers = node?.answers ?? null;
  const seconds = node?.currentTimer ?? null;
  if (seconds !== select((state) => state.onlineActive.activeTimerValue))
    dispatch(onlineActiveActions.setActiveTimerValue(seconds));
  if (answers === before) return;
  dispatch(onlineActiveActions.updateLiveGameAnswers(answers));
  if (answers) followers.handleDataUpdateAnswers();
}

function resetLiveGameListener(): void {
  for (const stop of live?.stops ?? []) stop();
  live = null;
}

/** Keeps the player's games in the store up to date with the cloud. */
export const OnlineDataManager = {
  initialize(newFollowers: Followers): void {
    followers = newFollowers;
    FirebaseManager.registerAuthStateChangedCallback('online', onAuthStateChanged);
  },
  onAuthStateChanged,
  /** Opens this game as soon as it has loaded. The code may be written as the player has typed it. */
  setShouldOpenGameOnLoad: (code: string | null) => {
    pendingGameId = code && normalizeGameCode(code);
  },
  getActiveGameId,
  initializeActiveGameListeners,
  resetActiveGameListener,
  initializeLiveGameListener,
  resetLiveGameListener,
  stop(): void {
    stopGameListeners();
    resetLiveGameListener();
    resetActiveGameListener();
    dispatch(onlineGamesActions.reset());
    dispatch(onlineActiveActions.reset());
  },
};
