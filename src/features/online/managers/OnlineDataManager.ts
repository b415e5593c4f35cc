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
import { FirebaseManager } from '@/services/account/FirebaseManager';
import type { AuthUser } from '@/store/authReducer';
import { onlineActiveActions } from '@/store/onlineActiveActions';
import { onlineGamesActions } from '@/store/onlineGamesActions';
import type { UserDocument } from '@/store/userReducer';
import { onlineActiveSelectors } from '../selectors/onlineActiveSelectors';
import { onlineSelectors } from '../selectors/onlineSelectors';
import { dispatch, logFailure, select } from './session';

type Stop = () => void;

/** Who acts on what has changed. The store holds the new record by then; they get the one before. */
interface Followers {
  openGame(gameId: string): void;
  /** The app has started anew in the middle of a live round. */
  resumeGame(gameId: string): void;
  handleDataUpdateGame(before: OnlineGame | null): void;
  handleDataUpdateRound(before: OnlineRound | null): void;
  handleDataUpdateAnswers(): void;
  /** The open game has left the list. */
  handleGameRemoved(game: OnlineGame | null, isDeleted: boolean): void;
}

let followers: Followers;

/** The listeners of one game: its rounds, or what is live in it. */
interface Following {
  gameId: string;
  stops: Stop[];
}

/** Whose games the list holds. */
let userId: string | null = null;
const gameListeners = new Map<string, Stop>();
/** Opens as soon as it is here: the player has just joined it. */
let pendingGameId: string | null = null;
let rounds: Following | null = null;
let live: Following | null = null;

/** The player signs in or out, or the account's record has changed; it may say the same several times. */
function onAuthStateChanged(user: AuthUser | null, document: UserDocument | null): void {
  if (user?.isAnonymous) return;
  const uid = user?.uid ?? null;
  if (uid !== userId) {
    // Two accounts may play the same game, and each sees it with its own eyes.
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
  const before = select(onlineActiveSelectors.getActiveGame);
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

/** Without its record nobody can play, close or leave a game: an open one takes its players home. */
function removeGame(gameId: string, isDeleted = false): void {
  const openGame = getActiveGameId() === gameId ? select(onlineActiveSelectors.getActiveGame) : undefined;
  dispatch(onlineGamesActions.removeGame(gameId));
  if (openGame !== undefined) followers.handleGameRemoved(openGame, isDeleted);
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

/** Follows the current and the last round of the open game. */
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

/** Follows the answers and the clock of a live game. */
function initializeLiveGameListener(gameId: string): void {
  if (live?.gameId === gameId) return;
  resetLiveGameListener();
  live = { gameId, stops: [cloud.documents.listen(liveGamePath(gameId), receiveLive, logFailure)] };
}

function receiveLive(node: LiveGameNode | null): void {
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

/** Keeps the app's picture of the player's games in step with the cloud. */
export const OnlineDataManager = {
  initialize(newFollowers: Followers): void {
    followers = newFollowers;
    FirebaseManager.registerAuthStateChangedCallback('online', onAuthStateChanged);
  },
  onAuthStateChanged,
  /** The game opens by itself when it comes; a typed code will do. */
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
