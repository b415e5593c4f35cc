import { GameMode, GameTaskState, GameType, ResultStatus, ScoreModes } from '@/core/enumerations';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { GameUtils } from '@/quiz/rounds/GameUtils';
import { rankPlayers } from '@/quiz/rounds/rankPlayers';
import { createListSelector } from '@/store/createListSelector';
import type { GameAnswer, GamePlayer, GameTask } from '@/store/gameRecords';
import type { RootState } from '@/store/store';
import { isReviewRound } from './round/roundTasks';

// The current question

const getCurrentGameTask = ({ game }: RootState): GameTask | null =>
  game.gameTasks[game.currentGameTaskId ?? ''] ?? null;

const getCurrentLocation = (state: RootState) =>
  QVStaticLocation.getById(getCurrentGameTask(state)?.locationId);

/** The category of the round; review rounds have none. */
const getCategory = ({ game }: RootState) => QVStaticCategory.getById(game.settings?.categoryId);

/** Whether the round asks the due reviews of all categories. */
const isReview = ({ game }: RootState): boolean => isReviewRound(game.settings);

/** Whether players pass the phone around. */
const isShared = ({ game }: RootState): boolean => game.settings?.gameMode === GameMode.LOCAL_MULTIPLAYER;

/** The category of the current question. Before the first one it is that of the round, or of the card that is shown. */
const getCurrentCategory = (state: RootState) =>
  QVStaticCategory.getById(
    getCurrentGameTask(state)?.categoryId ??
      state.game.settings?.categoryId ??
      state.game.pendingBetweenCategoryGroupId,
  );

const getCurrentGameType = (state: RootState) =>
  getCurrentGameTask(state)?.gameType ?? state.game.settings?.gameType;

const getCurrentShowPins = (state: RootState): boolean =>
  getCurrentGameTask(state)?.showPins ?? state.game.settings?.showPins ?? false;

/** Whether the options are pins on the map. */
const getCurrentShowLocationOptions = (state: RootState): boolean =>
  getCurrentGameType(state) === GameType.MAP &&
  getCurrentShowPins(state) &&
  getCurrentCategory(state)?.isPlaceCategory === true;

const getShownOptionIds = (state: RootState): string[] | null =>
  getCurrentGameType(state) === GameType.OPTIONS || getCurrentShowLocationOptions(state)
    ? (getCurrentGameTask(state)?.optionLocationIds ?? null)
    : null;

const getLocationOptions = createListSelector(
  [getShownOptionIds],
  (ids) => ids?.flatMap((id) => QVStaticLocation.getById(id) ?? []) ?? null,
);

/** The places that are pins to choose from; null if there are none. */
const getLocationPins = (state: RootState) =>
  getCurrentShowLocationOptions(state) ? getLocationOptions(state) : null;

/** How the round is scored: by distance, or by right and wrong answers. */
function getScoreMode(state: RootState): ScoreModes {
  const { settings } = state.game;
  const category = getCategory(state);
  if (!settings || !category) return ScoreModes.DISTANCE;
  const isByDistance =
    category.isPlaceCategory && !settings.showPins && settings.gameType !== GameType.OPTIONS;
  return isByDistance ? ScoreModes.DISTANCE : ScoreModes.OPTIONS;
}

// Players

const getGamePlayers = ({ game }: RootState) => game.players;

const getCurrentPlayer = ({ game }: RootState): GamePlayer | null =>
  game.players[game.currentPlayerId ?? ''] ?? null;

const getCurrentPlayerAnswer = (state: RootState): GameAnswer | null =>
  getCurrentGameTask(state)?.answers[state.game.currentPlayerId ?? ''] ?? null;

/** The leading player first. */
const getSortedGamePlayers = createListSelector([getGamePlayers], (players) =>
  rankPlayers(Object.values(players)),
);

/** Average distance of an answer in metres; null before the first result. */
function getAverageDistance(state: RootState): number | null {
  const player = getCurrentPlayer(state);
  return player?.totalResults ? player.totalDistance / player.totalResults : null;
}

// Questions, in the order in which they are asked

const getSortedGameTasks = createListSelector([({ game }: RootState) => game.gameTasks], (tasks) =>
  Object.values(tasks).sort((a, b) => a.index - b.index),
);

const selectTasksIn = (...states: GameTaskState[]) =>
  createListSelector([getSortedGameTasks], (tasks) => tasks.filter((task) => states.includes(task.state)));

const getIdleGameTasks = selectTasksIn(GameTaskState.IDLE);
/** A missed question that comes again counts here with its last answer. */
const getFinishedGameTasks = createListSelector([getSortedGameTasks], (tasks) =>
  tasks.flatMap((task) => (task.state === GameTaskState.FINISHED ? task : (task.missed ?? []))),
);
const getFinishedAndActiveGameTasks = selectTasksIn(GameTaskState.FINISHED, GameTaskState.ACTIVE);

const getNumIdleAndActiveGameTasks = (state: RootState): number =>
  getSortedGameTasks(state).filter((task) => task.state !== GameTaskState.FINISHED).length;

// Results

const getResultsLocations = createListSelector([getFinishedGameTasks], GameUtils.getResultsLocations);

const countResults = (status: ResultStatus) => (state: RootState) =>
  getResultsLocations(state).filter(({ resultStatus }) => resultStatus === status).length;

/** What the screens of a round on this device read from the store. */
export const gameSelectors = {
  getCurrentGameTask,
  getCurrentLocation,
  getCategory,
  isReview,
  isShared,
  getCurrentCategory,
  getCurrentGameType,
  getCurrentShowPins,
  getCurrentShowLocationOptions,
  getLocationOptions,
  getLocationPins,
  getScoreMode,
  getGamePlayers,
  getCurrentPlayer,
  getCurrentPlayerAnswer,
  getSortedGamePlayers,
  getAverageDistance,
  getSortedGameTasks,
  getIdleGameTasks,
  getFinishedGameTasks,
  getFinishedAndActiveGameTasks,
  getNumIdleAndActiveGameTasks,
  getNumCorrectGameTasks: ({ game }: RootState) => game.numCorrectGameTasks,
  getNumWrongGameTasks: ({ game }: RootState) => game.numWrongGameTasks,
  getResultsLocations,
  getNumResults: (state: RootState) => getResultsLocations(state).length,
  getNumResultsCorrect: countResults(ResultStatus.RIGHT),
  getNumResultsWrong: countResults(ResultStatus.WRONG),
};
