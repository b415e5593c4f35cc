import {
  ONLINE_GAME_VERSION,
  type OnlineGame,
  type OnlineRound,
  onlineGamePath,
  onlineRoundPath,
} from '@shared/records/online';
import { nameOf } from '@shared/rules/names';
import { FRESH_START } from '@shared/rules/onlineGames';
import { AlertManager } from '@/core/AlertManager';
import { AppConstants } from '@/core/build/AppConstants';
import { GameMode, GameStates, GameType, ScoreModes } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { GameSettings } from '@/core/settings/GameSettings';
import { MapSettings } from '@/core/settings/MapSettings';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { localizedString } from '@/localisation/localizedString';
import { cloud, field, increment, serverTime } from '@/platform/cloud';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { API_METHODS, FirebaseManager } from '@/services/account/FirebaseManager';
import { onlineActiveActions } from '@/store/onlineActiveReducer';
import { onlineGamesActions } from '@/store/onlineReducer';
import { authSelectors } from '@/store/selectors/authSelectors';
import { onlineGameTaskUtils } from '../rules/gameTasks';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { OnlineDataManager } from './OnlineDataManager';
import { OnlineLiveManager } from './OnlineLiveManager';
import { OnlineRoundsManager } from './OnlineRoundsManager';
import { dispatch, logFailure, select, showFailure } from './session';

const { documents } = cloud;

const getActiveOnlineGameType = () => select(active.getActiveGame)?.type ?? null;
const isLive = () => getActiveOnlineGameType() === 'live';

/** Changes the category of the next round. Only the host can do that. */
async function changeCategory(currentCategoryId: string): Promise<boolean> {
  const gameId = select(active.getActiveGameId);
  const game = select(active.getActiveGame);
  if (!gameId || !game || !select(active.getActiveGameUserIsServer)) return false;
  if (AppConstants.isVariant('TESTING_ONLINE_DASHBOARD_LIVE', 'TESTING_ONLINE_DASHBOARD_ROUNDS')) {
    // The games of these test builds exist only on this device.
    dispatch(onlineGamesActions.updateGame(gameId, { ...game, currentCategoryId }));
    return true;
  }
  await documents
    .update(onlineGamePath(gameId), { updated: serverTime, currentCategoryId })
    .catch(showFailure);
  return true;
}

// Rounds

let isCreatingRound = false;

/** Creates a round for all players with the host's settings. */
async function createRound(): Promise<boolean> {
  const gameId = select(active.getActiveGameId);
  const game = select(active.getActiveGame);
  const category = select(active.getActiveGameCategory);
  const uid = select(authSelectors.getUserId);
  if (!gameId || !game || !category || !uid || !select(active.getActiveGameUserIsServer)) return false;
  if (isCreatingRound || game.currentRoundState === 'active') return false;

  isCreatingRound = true;
  try {
    const round = buildRound(category, uid);
    if (Object.keys(round.gameTasks).length === 0) throw new Error('online_error_no_locations');
    if (game.type === 'live') await OnlineLiveManager.serverStartRound(gameId);
    await storeRound(gameId, game, round);
    const { gameSettings, mapSettings } = round;
    AppAnalyticsManager.trackOnlineGameStarted(category.title_en, gameSettings, mapSettings, game.type);
    AppSettings.increaseRoundsStarted();
  } catch (error) {
    // The host has started a round on another device at the same moment. That one counts.
    if (select(active.getActiveGame)?.currentRoundState === 'active') return logFailure(error);
    return showFailure(error);
  } finally {
    isCreatingRound = false;
  }
  if (game.type === 'rounds') await OnlineRoundsManager.startRound();
  return true;
}

function buildRound(category: QVStaticCategory, creatorUserId: string) {
  const gameSettings = GameSettings.getOnlineGameSettings();
  const { gameType, showPins } = gameSettings;
  const locationIds = category.getLocationIdsForGameRoundType(
    GameSettings.getGameRoundType(),
    GameMode.MULTIPLAYER,
  );
  const hasChoice = category.isBoundaryCategory || gameType === GameType.OPTIONS || showPins;
  return {
    creatorUserId,
    version: ONLINE_GAME_VERSION,
    created: serverTime,
    categoryId: category.uuid,
    gameTasks: onlineGameTaskUtils.getGameTasksFromLocationIds(
      locationIds,
      category.uuid,
      gameType,
      showPins,
    ),
    gameState: GameStates.IDLE,
    currentGameTaskId: null,
    gameSettings,
    scoreMode: hasChoice ? ScoreModes.OPTIONS : ScoreModes.DISTANCE,
    mapSettings: { ...MapSettings.getMapSettings() },
    mapTheme: { ...MapSettings.getMapTheme() },
  };
}

/**
 * Stores the round and resets all players for it. Changes only single fields, so that players who join or leave at this
 * moment are handled correctly.
 */
const storeRound = (gameId: string, { users = {} }: OnlineGame, round: ReturnType<typeof buildRound>) =>
  documents.write((batch) =>
    batch.set(onlineRoundPath(gameId, 'current'), round).update(onlineGamePath(gameId), {
      updated: serverTime,
      version: ONLINE_GAME_VERSION,
      currentRoundState: 'active',
      numRounds: increment(1),
      ...Object.fromEntries(
        Object.keys(users).flatMap((uid) =>
          Object.entries(FRESH_START).map(([name, value]) => [field('users', uid, name), value]),
        ),
      ),
    }),
  );

/** Starts the player's own round. In a live game it starts for everybody. */
async function startRound(): Promise<boolean> {
  const game = select(active.getActiveGame);
  if (!game) return false;
  if (game.currentRoundState !== 'active')
    AlertManager.showError(localizedString('online_error_round_ended'));
  else if (game.type === 'rounds') await OnlineRoundsManager.startRound();
  return true;
}

// Closing

/** Closes the game on this device. A live game is also left, because it can't wait for a player. */
function closeGame(leave: boolean): void {
  const gameId = select(active.getActiveGameId);
  if (!gameId) return;
  const leaves = leave || isLive();
  const isKnown = getActiveOnlineGameType() !== null;
  stopGame();
  if (leaves && isKnown) void leaveGame(gameId);
}

/** Returns to the list of games. */
function stopGame(): void {
  if (isLive()) OnlineLiveManager.closeGame();
  else OnlineLiveManager.stop();
  OnlineRoundsManager.closeGame();
  dispatch(onlineActiveActions.reset());
  OnlineDataManager.resetActiveGameListener();
  NavigationManager.navigate('Dashboard');
}

async function leaveGame(gameId: string): Promise<boolean> {
  try {
    await FirebaseManager.callAPI(API_METHODS.LEAVE_GAME, { gameId });
  } catch (error) {
    return showFailure(error);
  }
  dispatch(onlineGamesActions.removeGame(gameId));
  return true;
}

// Changes by the other players

/** Tells the player who has joined or left. */
function handleDataUpdateGame(before: OnlineGame | null): void {
  const game = select(active.getActiveGame);
  if (!game) return;
  if (game.type === 'live') OnlineLiveManager.handleDataUpdateGame(before);
  else OnlineRoundsManager.handleDataUpdateGame();
  const users = game.users ?? {};
  const usersBefore = before?.users ?? {};
  if (!before || Object.keys(users).length === Object.keys(usersBefore).length) return;
  announce('multiplayer_alert_player_joined', users, usersBefore);
  announce('multiplayer_alert_player_left', usersBefore, users);
}

type Users = NonNullable<OnlineGame['users']>;

/** Shows a message with the first player who is in `among` but not in `notAmong`. */
function announce(key: string, among: Users, notAmong: Users): void {
  const found = Object.entries(among).find(([uid]) => !notAmong[uid]);
  if (found) AlertManager.showSuccess(localizedString(key, { name: nameOf(found[1]) }));
}

/**
 * Called when the open game isn't in the player's list any more: it was deleted, the player has left it on another
 * device, or the account has changed. A live game is deleted when its host leaves.
 */
async function handleGameRemoved(game: OnlineGame | null, isDeleted: boolean): Promise<void> {
  const gameId = select(active.getActiveGameId);
  stopGame();
  const host = game?.users?.[game.serverUserId];
  if (!gameId || !host) return;
  // After a loss of the network the new list of games may arrive before the news that this one was deleted.
  const isThere = !isDeleted && (await documents.exists(onlineGamePath(gameId)).catch(() => true));
  if (isThere) return;
  const isOwn = host.userId === select(authSelectors.getUserId);
  AlertManager.showInfo(
    isOwn
      ? localizedString('online_error_round_ended')
      : localizedString('multiplayer_alert_player_left', { name: nameOf(host) }),
  );
}

function handleDataUpdateRound(before: OnlineRound | null): void {
  if (isLive()) OnlineLiveManager.handleDataUpdateRound(before);
}

// The rounds, live or not

const COURSES = {
  live: {
    handleMapLoaded: OnlineLiveManager.serverHandleMapLoaded,
    moveToNextLocation: OnlineLiveManager.serverStartGameTask,
    setAnswer: OnlineLiveManager.setAnswer,
    confirmAnswer: OnlineLiveManager.confirmAnswer,
    endRound: OnlineLiveManager.serverEndRound,
  },
  rounds: OnlineRoundsManager,
};

function getCourse() {
  const type = getActiveOnlineGameType();
  return type && COURSES[type];
}

/** The game that is open. It passes calls on to the manager of the game's type. */
export const OnlineActiveManager = {
  getActiveGameId: () => select(active.getActiveGameId),
  getActiveGame: () => select(active.getActiveGame),
  getIsServer: () => select(active.getActiveGameUserIsServer),
  getActiveOnlineGameType,
  /** During a live game the player can't open other parts of the app. */
  getIsLiveSessionActive: isLive,
  changeCategory,
  createRound,
  startRound,
  closeGame,
  leaveGame,
  handleDataUpdateGame,
  handleDataUpdateRound,
  handleGameRemoved,
  handleMapLoaded: () => void getCourse()?.handleMapLoaded(),
  moveToNextLocation: () => void getCourse()?.moveToNextLocation(),
  setAnswer: (coordinate: Coordinate, locationId?: string | null) =>
    void getCourse()?.setAnswer(coordinate, locationId),
  confirmAnswer: () => void getCourse()?.confirmAnswer(),
  endRound: async () => void (await getCourse()?.endRound()),
};
