import { ONLINE_GAME_VERSION, type OnlineAnswer, OnlineGameTypes, UserRoles } from '@shared/records/online';
import { GameStates, GameType, ScoreModes } from '@/core/enumerations';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { createListSelector } from '@/store/createListSelector';
import { authSelectors } from '@/store/selectors/authSelectors';
import type { RootState } from '@/store/store';
import { ScoreDisplayModes } from '../records';
import { getRoundScoresLive, getRoundScoresRounds, rankRound } from '../rules/roundScores';
import { onlineSelectors } from './onlineSelectors';

/** A question with so many options is a multiple choice. With any other number it is answered on the map. */
const QUIZ_OPTIONS = 4;

// The game

const getActiveGameId = (state: RootState) => state.onlineActive.activeGameId;
const toKey = (state: RootState) => ({ gameId: getActiveGameId(state) });
const getActiveGameDataItem = (state: RootState) => onlineSelectors.getGameDataItem(state, toKey(state));
const getActiveGame = (state: RootState) => onlineSelectors.getGame(state, toKey(state));
const getActiveGameUser = (state: RootState) => onlineSelectors.getGameUser(state, toKey(state));
const getActiveGameUserIsServer = (state: RootState) => getActiveGameUser(state)?.role === UserRoles.SERVER;
const getActiveGameCategoryId = (state: RootState) => getActiveGame(state)?.currentCategoryId ?? null;
const getActiveGameCategory = (state: RootState) => QVStaticCategory.getById(getActiveGameCategoryId(state));

/** The host's entry in the game. */
function getServerGameUser(state: RootState) {
  const game = getActiveGame(state);
  return game?.users?.[game.serverUserId] ?? null;
}

const isLive = (state: RootState) => getActiveGame(state)?.type === OnlineGameTypes.LIVE;

// Its rounds

const getLastRound = (state: RootState) => state.onlineActive.lastRound.data;
const getLastRoundCategoryId = (state: RootState) => getLastRound(state)?.categoryId ?? null;
const getLastRoundCategory = (state: RootState) => QVStaticCategory.getById(getLastRoundCategoryId(state));

const getActiveRound = (state: RootState) => state.onlineActive.currentRound.data;
const getActiveRoundCategoryId = (state: RootState) => getActiveRound(state)?.categoryId ?? null;
const getActiveRoundCategory = (state: RootState) =>
  QVStaticCategory.getById(getActiveRoundCategoryId(state));
const getActiveGameSettings = (state: RootState) => getActiveRound(state)?.gameSettings ?? null;
const getActiveScoreMode = (state: RootState) => getActiveRound(state)?.scoreMode ?? ScoreModes.OPTIONS;

/** Whether a newer version of the app has created the round, which this one can't play. */
const getActiveRoundVersionMismatch = (state: RootState) =>
  (getActiveRound(state)?.version ?? 0) - ONLINE_GAME_VERSION > 1;

const getActiveRoundSortedGameTaskIds = createListSelector(
  [(state: RootState) => getActiveRound(state)?.gameTasks],
  (tasks = {}) => Object.keys(tasks).sort((a, b) => tasks[a].index - tasks[b].index),
);
const getActiveTotalLocations = (state: RootState) => getActiveRoundSortedGameTaskIds(state).length;

/** The state that the player sees. In a live game it is the same for everybody. */
function getActiveGameState(state: RootState): GameStates {
  return isLive(state)
    ? (getActiveRound(state)?.gameState ?? GameStates.ENDED)
    : state.onlineActive.gameState;
}

// The question

const getActiveGameTaskId = (state: RootState) =>
  (isLive(state) ? getActiveRound(state)?.currentGameTaskId : state.onlineActive.activeGameTaskId) || null;
const getActiveGameTask = (state: RootState) =>
  getActiveRound(state)?.gameTasks[getActiveGameTaskId(state) ?? ''] ?? null;
const getActiveQVStaticLocation = (state: RootState) =>
  QVStaticLocation.getById(getActiveGameTask(state)?.locationId);
const getActiveShowLocationOptions = (state: RootState) =>
  Boolean(getActiveGameTask(state)?.optionLocationIds);

const getLocationOptions = createListSelector(
  [(state: RootState) => getActiveGameTask(state)?.optionLocationIds],
  (ids) => ids?.flatMap((id) => QVStaticLocation.getById(id) ?? []) ?? null,
);

/** Whether the question is answered on the map or by options. */
function getActiveGameType(state: RootState): GameType {
  const isQuiz = getActiveGameSettings(state)?.gameType === GameType.OPTIONS;
  const isComplete = getActiveGameTask(state)?.optionLocationIds?.length === QUIZ_OPTIONS;
  return isQuiz && isComplete ? GameType.OPTIONS : GameType.MAP;
}

/** The remaining seconds; null while the clock is stopped. */
const getActiveGameTimer = createListSelector(
  [
    (state: RootState) => (getActiveGame(state) ? getActiveGameSettings(state)?.gameTimer : null),
    (state: RootState) => state.onlineActive.activeTimerValue,
  ],
  (initialValue, currentValue) =>
    initialValue && currentValue
      ? { initialValue, currentValue, percentage: (currentValue / initialValue) * 100 }
      : null,
);

// Answers

const getLiveGameAnswers = (state: RootState) => state.onlineActive.liveGameAnswers;
const getActiveAnswerState = (state: RootState) => state.onlineActive.activeAnswerState;

function getOwnAnswer(state: RootState): OnlineAnswer | null {
  const uid = authSelectors.getUserId(state);
  const taskId = getActiveGameTaskId(state);
  if (!uid || !taskId || !getActiveGame(state)) return null;
  return isLive(state)
    ? (getLiveGameAnswers(state)?.[taskId]?.[uid] ?? null)
    : state.onlineActive.activeAnswer;
}

/** The players who have answered. Only shown in live games. */
const getPlayersWithAnswer = createListSelector(
  [
    (state: RootState) =>
      isLive(state) && getActiveGameState(state) === GameStates.ACTIVE
        ? getLiveGameAnswers(state)?.[getActiveGameTaskId(state) ?? '']
        : null,
  ],
  (answers) => findPlayers(answers, ({ confirmed }) => confirmed),
);

/** The players who got the point, once the result is shown. */
const getPlayersWithPoint = createListSelector(
  [
    (state: RootState) =>
      getActiveGameState(state) === GameStates.ROUND_RESULTS ? getActiveGameTask(state)?.answers : null,
  ],
  (answers) => findPlayers(answers, ({ score }) => score === 1),
);

const findPlayers = (
  answers: Record<string, OnlineAnswer> | null | undefined,
  fits: (answer: OnlineAnswer) => boolean,
) => Object.entries(answers ?? {}).flatMap(([uid, answer]) => (fits(answer) ? uid : []));

/** All known answers to the question. The round's copy has priority over the player's own. */
const getActiveGameTaskAnswers = createListSelector(
  [
    authSelectors.getUserId,
    (state: RootState) => state.onlineActive.activeAnswer,
    (state: RootState) => getActiveGameTask(state)?.answers,
  ],
  (uid, own, answers): Record<string, OnlineAnswer> => ({
    ...(uid && own ? { [uid]: own } : {}),
    ...answers,
  }),
);

// The rounds

/** In a live game only the host can continue. */
const shouldShowNextButton = (state: RootState) =>
  getActiveGameState(state) === GameStates.ROUND_RESULTS &&
  (!isLive(state) || getActiveGameUserIsServer(state));

/** The ranking of the round. Live games are always ranked by points. */
const getActiveRoundHighscores = createListSelector(
  [
    getActiveGame,
    getActiveRound,
    getActiveRoundSortedGameTaskIds,
    getActiveGameTaskId,
    authSelectors.getUserId,
  ],
  (game, round, taskIds, taskId, uid) => {
    if (!game || !round || !uid) return null;
    if (game.type === OnlineGameTypes.LIVE)
      return rankRound(game, getRoundScoresLive(game), ScoreDisplayModes.SCORE, uid);
    const isByDistance = round.scoreMode === ScoreModes.DISTANCE;
    const scores = getRoundScoresRounds(game, round, taskIds, taskId, uid);
    return rankRound(game, scores, isByDistance ? ScoreDisplayModes.DISTANCE : ScoreDisplayModes.SCORE, uid);
  },
);

/** Selects data of the open game, whatever its type. */
export const onlineActiveSelectors = {
  getActiveGameId,
  getActiveGame,
  getActiveGameDataItem,
  getActiveGameUser,
  getActiveGameUserIsServer,
  getServerGameUser,
  getActiveGameCategoryId,
  getActiveGameCategory,
  getLastRound,
  getLastRoundCategoryId,
  getLastRoundCategory,
  getActiveRound,
  getActiveRoundCategoryId,
  getActiveRoundCategory,
  getActiveRoundVersionMismatch,
  getActiveRoundSortedGameTaskIds,
  getActiveTotalLocations,
  getActiveGameSettings,
  getActiveScoreMode,
  getActiveGameState,
  getActiveGameTaskId,
  getActiveGameTask,
  getActiveQVStaticLocation,
  getActiveShowLocationOptions,
  getLocationOptions,
  getActiveGameType,
  getActiveGameTimer,
  getLiveGameAnswers,
  getActiveAnswerState,
  getPlayersWithAnswer,
  getPlayersWithPoint,
  getOwnAnswer,
  getActiveGameTaskAnswers,
  shouldShowNextButton,
  getActiveRoundHighscores,
  isLive,
};
