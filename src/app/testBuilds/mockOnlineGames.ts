import {
  type OnlineGame,
  OnlineGameTypes,
  type OnlineGameUser,
  RoundStates,
  UserRoles,
} from '@shared/records/online';
import { newPlayer } from '@shared/rules/onlineGames';
import { DashboardModes, GameMode } from '@/core/enumerations';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { nowInSeconds } from '@/data/present';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { authActions } from '@/store/authReducer';
import { onlineActiveActions } from '@/store/onlineActiveReducer';
import { onlineGamesActions } from '@/store/onlineReducer';
import { store } from '@/store/store';

// Games with friends that exist only on this device, to look at the lobby.

/** The code of the game. */
export const MOCK_GAME_ID = 'TESTZ';
/** The player's id when no account is signed in. */
const TEST_USER_ID = 'test_user_001';

type Points = readonly [total: number, lastRound: number];

/** The first one is the host. The others get made-up ids. */
const PLAYERS: readonly (readonly [name: string, points: Record<OnlineGameTypes, Points>])[] = [
  ['TestUser', { live: [28, 8], rounds: [26, 9] }],
  ['MapQueen99', { live: [25, 9], rounds: [24, 8] }],
  ['GeoNerd42', { live: [20, 7], rounds: [18, 6] }],
  ['ExplorerAce', { live: [19, 6], rounds: [17, 7] }],
  ['OldSchoolGeo', { live: [15, 5], rounds: [13, 5] }],
  ['NoviceNomad', { live: [9, 3], rounds: [7, 3] }],
  ['TravelBug', { live: [8, 4], rounds: [6, 4] }],
  ['QuietWanderer', { live: [4, 1], rounds: [3, 1] }],
];
const NUM_ROUNDS = 3;

type CreateGame = (userId: string, categoryId: string) => { game: OnlineGame };

const createMockGame =
  (type: OnlineGameTypes): CreateGame =>
  (serverUserId, currentCategoryId) => {
    const present = { seconds: nowInSeconds(), nanoseconds: 0 };
    const users = PLAYERS.map(([username, points], place): OnlineGameUser => {
      const [totalScore, lastRoundScore] = points[type];
      return {
        ...newPlayer({
          userId: place === 0 ? serverUserId : `mock_user_00${place + 1}`,
          role: place === 0 ? UserRoles.SERVER : UserRoles.USER,
          username,
          displayName: username,
        }),
        created: present,
        lastActive: present,
        totalScore,
        totalRoundsPlayed: NUM_ROUNDS,
        lastRoundScore,
      };
    });
    const game: OnlineGame = {
      serverUserId,
      type,
      version: 1,
      created: present,
      updated: present,
      currentCategoryId,
      currentRoundState: RoundStates.IDLE,
      numRounds: NUM_ROUNDS,
      numUsers: users.length,
      users: Object.fromEntries(users.map((user) => [user.userId, user])),
    };
    return { game };
  };

export const createMockLiveGame = createMockGame(OnlineGameTypes.LIVE);
export const createMockRoundsGame = createMockGame(OnlineGameTypes.ROUNDS);

/** Opens the lobby of a new mock game, with the player as its host. */
export function openMockGame(createGame: CreateGame): void {
  const userId = FirebaseManager.getUserId() ?? TEST_USER_ID;
  const { game } = createGame(userId, QVStaticCategory.getLast()?.uuid ?? '');
  // Screens identify the host by the account, and the account may report later that nobody is signed in.
  if (userId === TEST_USER_ID) {
    const signIn = () =>
      store.dispatch(authActions.updateFirebaseUser({ uid: userId, email: null, isAnonymous: false }, false));
    signIn();
    FirebaseManager.registerAuthStateChangedCallback('mockGame', (account) => void (account || signIn()));
  }
  store.dispatch(onlineGamesActions.updateGame(MOCK_GAME_ID, game));
  store.dispatch(onlineActiveActions.setActiveGameId(MOCK_GAME_ID));
  AppSettings.setDashboardMode(DashboardModes.CATEGORIES, GameMode.MULTIPLAYER);
  NavigationManager.navigate('Dashboard');
}
