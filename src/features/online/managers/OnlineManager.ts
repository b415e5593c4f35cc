import { userPath } from '@shared/records/accounts';
import {
  ONLINE_GAME_VERSION,
  type OnlineGame,
  type OnlineGameTypes,
  onlineGamePath,
  onlineGames,
} from '@shared/records/online';
import { newPlayer } from '@shared/rules/onlineGames';
import { AlertManager } from '@/core/AlertManager';
import { deployment } from '@/core/build/deployment';
import { DeviceUtils } from '@/core/DeviceUtils';
import { DashboardModes, GameMode } from '@/core/enumerations';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { shareWithFriends } from '@/core/shareWithFriends';
import { stringUtils } from '@/core/utils/stringUtils';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { User } from '@/data/userdata/User';
import { localizedString } from '@/localisation/localizedString';
import { cloud, field, serverTime } from '@/platform/cloud';
import { loadPatiently } from '@/platform/connectivity';
import { clearShownNotifications } from '@/platform/notifications';
import { API_METHODS, FirebaseManager } from '@/services/account/FirebaseManager';
import { PrivacyManager } from '@/services/PrivacyManager';
import { onlineActiveActions } from '@/store/onlineActiveReducer';
import { type Dispatch, type GetState, store } from '@/store/store';
import { OnlineUtils } from '../OnlineUtils';
import { onlineSelectors } from '../selectors/onlineSelectors';
import { updateRegistration } from './notices';
import { OnlineActiveManager } from './OnlineActiveManager';
import { OnlineDataManager } from './OnlineDataManager';
import { OnlineLiveManager } from './OnlineLiveManager';
import { connectStore, dispatch, logFailure, select, showFailure } from './session';

const { documents } = cloud;

let starting: Promise<true> | undefined;

/** Loads the player's games and keeps them up to date. */
const initialize = (dispatchToStore: Dispatch, getState: GetState): Promise<true> =>
  (starting ??= start(dispatchToStore, getState));

async function start(dispatchToStore: Dispatch, getState: GetState): Promise<true> {
  connectStore(dispatchToStore, getState);
  OnlineDataManager.initialize({
    openGame,
    resumeGame,
    handleDataUpdateGame: OnlineActiveManager.handleDataUpdateGame,
    handleDataUpdateRound: OnlineActiveManager.handleDataUpdateRound,
    handleDataUpdateAnswers: OnlineLiveManager.handleDataUpdateAnswers,
    handleGameRemoved: OnlineActiveManager.handleGameRemoved,
  });
  FirebaseManager.registerAuthStateChangedCallback('notices', updateRegistration);
  await loadPatiently(FirebaseManager.initialize);
  return true;
}

// Creating

let isCreatingGame = false;

/** Creates a game with the player as its host, and opens it. */
async function createGame(type: OnlineGameTypes): Promise<boolean> {
  if (isCreatingGame) return showFailure('multiplayer_error_session_active');
  const category = QVStaticCategory.getLast();
  const uid = FirebaseManager.getUserId();
  const user = FirebaseManager.getUser();
  if (!category || !uid || !user) return false;

  isCreatingGame = true;
  try {
    if (await isHostingAlready(uid, type)) throw new Error('multiplayer_error_session_active');
    const gameId = await generateCode();
    if (type === 'live' && !(await OnlineLiveManager.serverCreateGame(gameId, uid)))
      throw new Error('error_generic');
    const { username = 'User', displayName = 'User' } = user;
    await documents.write((batch) =>
      batch
        .set(onlineGamePath(gameId), {
          serverUserId: uid,
          type,
          version: ONLINE_GAME_VERSION,
          created: serverTime,
          updated: serverTime,
          currentCategoryId: category.uuid,
          currentRoundState: 'idle',
          numRounds: 0,
          numUsers: 1,
          users: { [uid]: newPlayer({ userId: uid, role: 'server', username, displayName }) },
        })
        .update(userPath(uid), { [field('games', gameId)]: true }),
    );
    openGameOnceHere(gameId);
    return true;
  } catch (error) {
    return showFailure(error);
  } finally {
    isCreatingGame = false;
  }
}

/** Whether the player already hosts a live game, or one with rounds that nobody has joined or played. */
async function isHostingAlready(serverUserId: string, type: OnlineGameTypes): Promise<boolean> {
  const untouched: Record<string, number> = type === 'live' ? {} : { numRounds: 0, numUsers: 1 };
  const where = { serverUserId, type, ...untouched };
  return (await documents.query(onlineGames, { where })).length > 0;
}

const CODE_TRIES = 10;

/** Finds a code that no game has. */
async function generateCode(): Promise<string> {
  for (let tries = 0; tries < CODE_TRIES; tries++) {
    const code = stringUtils.generateCode(SettingsManager.getConfiguration().ONLINE_GAMES.CODE_LENGTH);
    const isTaken = await documents.exists(onlineGamePath(code)).catch((error) => {
      logFailure(error);
      return true;
    });
    if (!isTaken) return code;
  }
  throw new Error('Could not generate a unique online game code after multiple attempts');
}

// Joining and opening

/** Joins a game, which opens as soon as it has loaded. Fails without a code. */
async function joinGame(gameId: string): Promise<boolean> {
  if (!gameId) throw new Error(localizedString('online_error_create_missing_code'));
  OnlineDataManager.setShouldOpenGameOnLoad(gameId);
  try {
    await FirebaseManager.callAPI(API_METHODS.JOIN_GAME, { gameId });
    return true;
  } catch (error) {
    return showFailure(error);
  }
}

const showLobby = () => AppSettings.setDashboardMode(DashboardModes.CATEGORIES, GameMode.MULTIPLAYER);

/** Joins the game of an invitation. If necessary it creates an account with the profile's name first. */
async function joinGameFromLink(gameId: string): Promise<boolean> {
  NavigationManager.navigate('Dashboard');
  showLobby();
  await initialize(store.dispatch, store.getState);
  return (await hasOrGetsAccount()) && joinGame(gameId);
}

function hasOrGetsAccount(): Promise<boolean> | true {
  if (FirebaseManager.getUser()) return true;
  const name = User.getCurrentUser()?.getUsernameString() ?? '';
  return FirebaseManager.getUserId()
    ? FirebaseManager.createUser(name)
    : FirebaseManager.createSyntheticAccount(name);
}

/** Returns to a live round after a restart of the app, because the others go on playing. */
function resumeGame(gameId: string): void {
  showLobby();
  openGame(gameId);
}

/** Opens a game of the list in the dashboard. */
function openGame(gameId: string): boolean {
  if (OnlineDataManager.getActiveGameId() === gameId) return true;
  const game = select((state) => onlineSelectors.getGame(state, { gameId }));
  if (!game) return false;
  if (game.type === 'live' && game.version !== ONLINE_GAME_VERSION) {
    // The others mustn't wait for a player who can't take part, and nobody else can end a game of the player's own.
    void OnlineActiveManager.leaveGame(gameId);
    return showFailure('multiplayer_error_version_mismatch');
  }
  // Only one game is open at a time. A live game is left, because the others would wait.
  OnlineActiveManager.closeGame(false);
  void clearShownNotifications(`game ${gameId}`);
  dispatch(onlineActiveActions.setActiveGameId(gameId));
  OnlineDataManager.initializeActiveGameListeners(gameId);
  if (game.type === 'live') OnlineLiveManager.openGame(gameId);
  return true;
}

/** Opens the game of a tapped notice, unless the player is in a live game. */
async function openGameFromNotice(gameId: string): Promise<void> {
  const openId = OnlineDataManager.getActiveGameId();
  if (openId !== gameId && OnlineActiveManager.getIsLiveSessionActive()) return;
  if (openId === gameId && NavigationManager.navigationRef.getCurrentRoute()?.name === 'GameOnline') return;
  NavigationManager.navigate('Dashboard');
  showLobby();
  await initialize(store.dispatch, store.getState);
  openGameOnceHere(gameId);
  if (OnlineDataManager.getActiveGameId() === gameId) return;
  // The game may have been deleted since the notice was sent.
  const isThere = await documents.exists(onlineGamePath(gameId)).catch(() => true);
  if (isThere) return;
  OnlineDataManager.setShouldOpenGameOnLoad(null);
  AlertManager.showInfo(localizedString('online_notice_game_over'));
}

/** Opens a game as soon as it is in the list, which can take a moment, above all for a new account. */
function openGameOnceHere(gameId: string): void {
  const isHere = select((state) => onlineSelectors.getGame(state, { gameId })) !== null;
  if (isHere) openGame(gameId);
  else OnlineDataManager.setShouldOpenGameOnLoad(gameId);
}

// Inviting

/** The address of an invitation. It contains the game's title, which may have any characters. */
export function getInviteLink(gameId: string, game: OnlineGame): string {
  const title = OnlineUtils.getGameTitle(game).replace(/[%/\\?#]/g, encodeURIComponent);
  return new URL(`/m/${gameId}/${title}`, deployment.webAddress).href;
}

/** Shares a link and the code of the game. */
function invite(gameId: string): boolean {
  const game = select((state) => onlineSelectors.getGame(state, { gameId }));
  if (!game) return false;
  const message = localizedString('multiplayer_invite_message', {
    code: gameId,
    appName: localizedString('Orbisle'),
  });
  const url = getInviteLink(gameId, game);
  PrivacyManager.showForcedAgeGate(() => shareWithFriends({ message, url }));
  return true;
}

// The account

async function setNotificationsEnabled(notificationsEnabled: boolean): Promise<boolean> {
  const uid = FirebaseManager.getUserId();
  if (!uid) return false;
  return documents.update(userPath(uid), { notificationsEnabled }).then(() => true, showFailure);
}

/** Creates, joins and opens games with friends. */
export const OnlineManager = {
  initialize,
  createGame,
  joinGame,
  joinGameFromLink,
  openGame,
  openGameFromNotice,
  invite,
  setNotificationsEnabled,
  getNotificationsEnabled: () => select(onlineSelectors.getUser)?.notificationsEnabled ?? false,
  /** Whether this version of the app can play online. */
  checkMinimumVersion: () =>
    stringUtils.checkMinimumVersion(
      SettingsManager.getConfiguration().ONLINE_GAMES.MINIMUM_VERSION,
      DeviceUtils.getNativeAppVersion(),
    ),
  deleteAccount: () => FirebaseManager.deleteUser().then(() => true, showFailure),
  getUser: () => FirebaseManager.getUser(),
};
