import {
  ONLINE_GAME_VERSION,
  type OnlineAnswer,
  type OnlineGame,
  type OnlineGameTask,
  type OnlineGameUser,
  type OnlineRound,
} from '../records/online';
import { FRESH_START } from '../rules/onlineGames';

export const HOST = 'ada';
export const GUEST = 'bo';

export const makeUser = (userId: string, values: Partial<OnlineGameUser> = {}): OnlineGameUser => ({
  userId,
  role: userId === HOST ? 'server' : 'user',
  username: userId,
  displayName: userId.toUpperCase(),
  totalScore: 0,
  totalRoundsPlayed: 0,
  lastRoundScore: 0,
  ...FRESH_START,
  ...values,
});

/** A game with Ada, who is the host, and Bo. */
export const makeGame = (values: Partial<OnlineGame> = {}): OnlineGame => ({
  serverUserId: HOST,
  type: 'rounds',
  version: ONLINE_GAME_VERSION,
  currentCategoryId: 'capitals-of-europe',
  currentRoundState: 'idle',
  numRounds: 0,
  numUsers: 2,
  users: { [HOST]: makeUser(HOST), [GUEST]: makeUser(GUEST) },
  ...values,
});

export const makeTask = (index: number, values: Partial<OnlineGameTask> = {}): OnlineGameTask => ({
  index,
  locationId: 'paris',
  optionLocationIds: null,
  state: 0,
  answers: {},
  ...values,
});

export const makeAnswer = (values: Partial<OnlineAnswer> = {}): OnlineAnswer => ({
  confirmed: true,
  coordinate: { latitude: 50, longitude: -20 },
  resultStatus: 'distance',
  distance: 1000,
  score: 0,
  ...values,
});

export const makeRound = (
  tasks: readonly OnlineGameTask[],
  values: Partial<OnlineRound> = {},
): OnlineRound => ({
  creatorUserId: HOST,
  version: ONLINE_GAME_VERSION,
  categoryId: 'capitals-of-europe',
  gameTasks: Object.fromEntries(tasks.map((task) => [task.index, task])),
  gameState: 'idle',
  currentGameTaskId: null,
  gameSettings: {
    showPins: false,
    gameType: 0,
    countryMode: 'HYBRID',
    gameTimer: 30,
    showCountryForCapitals: false,
  },
  scoreMode: 'distance',
  ...values,
});
