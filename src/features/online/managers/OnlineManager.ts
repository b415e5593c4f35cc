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
import { clearShownNotifications } from '@/platform/notifications';
import { API_METHODS, AuthorizationTypes, FirebaseManager } from '@/services/account/FirebaseManager';
import { PrivacyManager } from '@/services/PrivacyManager';
import { onlineActiveActions } from '@/store/onlineActiveActions';
import { type Dispatch, type GetState, store } from '@/store/store';
import { OnlineUtils } from '../OnlineUtils';
import { onlineSelectors } from '../selectors/onlineSelectors';
import { followWish } from './notices';
import { OnlineActiveManager } from './OnlineActiveManager';
import { OnlineDataManager } from './OnlineDataManager';
import { OnlineLiveManager } from './OnlineLiveManager';
import { connectStore, dispatch, logFailure, select, showFailure } from './session';

const { documents } = cloud;

let starting: Promise<true> | undefined;

/** Shows the player's games from now on, also those that they join later. */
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
  FirebaseManager.registerAuthStateChangedCallback('notices', followWish);
  await FirebaseManager.initialize();
  return true;
}

// Creating

let isCreatingGame = false;

/** Makes a game with the player as its host, and opens it. */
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

/** One live game at a time, and one in rounds that nobody has joined yet. */
async function isHostingAlready(serverUserId: string, type: OnlineGameTypes): Promise<boolean> {
  const untouched: Record<string, number> = type === 'live' ? {} : { numRounds: 0, numUsers: 1 };
  const where = { serverUserId, type, ...untouched };
  return (await documents.query(onlineGames, { where })).length > 0;
}

const CODE_TRIES = 10;

/** A code that no game has yet. */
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

/** The game opens as soon as it is here. Fails without a code. */
async function joinGame(gameId: string): Promise<boolean> {
  if (!gameId) throw new Error(localizedString('online_error_create_missing_code'));
  OnlineDataManager.setShouldOpenGameOnLoad(gameId);
  try {
    await FirebaseManager.callAPI(API_METHODS.JOIN_GAME, { gameId }, AuthorizationTypes.MANDATORY);
    return true;
  } catch (error) {
    return showFailure(error);
  }
}

const showLobby = () => AppSettings.setDashboardMode(DashboardModes.CATEGORIES, GameMode.MULTIPLAYER);

/** Whoever comes by a link plays at once: the name that the player has given is enough for an account. */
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

/** The others go on playing: whoever had to start the app anew comes back to them. */
function resumeGame(gameId: string): void {
  showLobby();
  openGame(gameId);
}

/** Makes a game of the list the active one; the dashboard shows it. */
function openGame(gameId: string): boolean {
  if (OnlineDataManager.getActiveGameId() === gameId) return true;
  const game = select((state) => onlineSelectors.getGame(state, { gameId }));
  if (!game) return false;
  if (game.type === 'live' && game.version !== ONLINE_GAME_VERSION) {
    // Nobody else could ever end it.
    if (game.serverUserId === FirebaseManager.getUserId()) void OnlineActiveManager.leaveGame(gameId);
    return showFailure('multiplayer_error_version_mismatch');
  }
  // One at a time: whoever goes elsewhere leaves a live game, where the others would wait.
  OnlineActiveManager.closeGame(false);
  void clearShownNotifications(`game ${gameId}`);
  dispatch(onlineActiveActions.setActiveGameId(gameId));
  OnlineDataManager.initializeActiveGameListeners(gameId);
  if (game.type === 'live') OnlineLiveManager.openGame(gameId);
  return true;
}

/** A tapped notice leads to its game, unless others are waiting in a live one. */
async function openGameFromNotice(gameId: string): Promise<void> {
  const openId = OnlineDataManager.getActiveGameId();
  if (openId !== gameId && OnlineActiveManager.getIsLiveSessionActive()) return;
  if (openId === gameId && NavigationManager.navigationRef.getCurrentRoute()?.name === 'GameOnline') return;
  NavigationManager.navigate('Dashboard');
  showLobby();
  await initialize(store.dispatch, store.getState);
  openGameOnceHere(gameId);
  if (OnlineDataManager.getActiveGameId() === gameId) return;
  // A notice may be read when its game is long gone.
  const isThere = await documents.exists(onlineGamePath(gameId)).catch(() => true);
  if (isThere) return;
  OnlineDataManager.setShouldOpenGameOnLoad(null);
  AlertManager.showInfo(localizedString('online_notice_game_over'));
}

/** The list of games may know it a moment later, above all that of a new account. */
function openGameOnceHere(gameId: string): void {
  const isHere = select((state) => onlineSelectors.getGame(state, { gameId })) !== null;
  if (isHere) openGame(gameId);
  else OnlineDataManager.setShouldOpenGameOnLoad(gameId);
}

// Inviting

/** Where an invitation leads. The title is one piece of the address, whatever its names hold. */
export function getInviteLink(gameId: string, game: OnlineGame): string {
  const title = OnlineUtils.getGameTitle(game).replace(/[%/\\?#]/g, encodeURIComponent);
  return new URL(`/m/${gameId}/${title}`, deployment.webAddress).href;
}

/** Sends a link and the code. */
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

/** Games with friends, for the rest of the app. */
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
  /** Older apps may not play online. */
  checkMinimumVersion: () =>
    stringUtils.checkMinimumVersion(
      SettingsManager.getConfiguration().ONLINE_GAMES.MINIMUM_VERSION,
      DeviceUtils.getNativeAppVersion(),
    ),
  deleteAccount: () => FirebaseManager.deleteUser().then(() => true, showFailure),
  getUser: () => FirebaseManager.getUser(),
};
