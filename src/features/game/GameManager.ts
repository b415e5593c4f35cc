import { AlertManager } from '@/core/AlertManager';
import { GameMode, GameRoundType, GameStates } from '@/core/enumerations';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { nowInSeconds } from '@/data/present';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { Logger } from '@/platform/logger';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import { gameActions } from '@/store/gameActions';
import type { GameRoundSettings } from '@/store/gameRecords';
import type { Dispatch, GetState } from '@/store/store';
import { gameSelectors } from './gameSelectors';
import { moveJourneyOn, rememberCategory } from './overlays/nextCategory';
import { confirmAnswer, keepAnswerOpen, revealAnswer, setAnswer } from './round/answering';
import { changeGameState, connectStore, currentRound, dispatch, game, select } from './round/currentRound';
import { closeGame, endGame, finishRunningRound, handleBack, leaveRound } from './round/ending';
import { type CustomSettings, pendingStart } from './round/pendingStart';
import { closeGameTask, startGameTask } from './round/questions';
import {
  continueAfterBetweenCategory,
  muteCurrentRepetitionGroup,
  skipCurrentRepetitionGroup,
} from './round/reviewCard';
import { buildPlayers, buildSettings, checkSettings } from './round/roundSetup';
import { initializeGameTasks, isReviewRound } from './round/roundTasks';

/** The routes of a round. Once none of them is open it is over. */
const ROUND_ROUTES = ['Game', 'Multiplayer', 'Results'];
let isRouteOpen = false;

/** The category to which the session's marks belong. */
let sessionCategoryId: string | null = null;

function initialize(getState: GetState, dispatchToStore: Dispatch): void {
  connectStore(getState, dispatchToStore);
  NavigationManager.navigationRef.addListener('state', followRoutes);
}

/** A link, a reminder or anything else may lead away from a round: that ends it, wherever the player is by then. */
function followRoutes(): void {
  const wasOpen = isRouteOpen;
  const { routes = [] } = NavigationManager.navigationRef.getRootState() ?? {};
  isRouteOpen = routes.some(({ name }) => ROUND_ROUTES.includes(name));
  if (!wasOpen || isRouteOpen) return;
  pendingStart.take();
  leaveRound();
}

/** The game screen starts the round as soon as it is in front. */
function startGameWithCategory(category: QVStaticCategory, customSettings?: CustomSettings): void {
  pendingStart.set({ category, customSettings });
  NavigationManager.navigate('Game');
}

/** A round of all due reviews. */
function startGameWithRepetitionMode(source = 'banner'): void {
  const customSettings = { gameMode: GameMode.LEARN, gameRoundType: GameRoundType.REPETITION };
  pendingStart.set({ category: null, customSettings });
  const { groups, gameTasks } = LearnScheduleTask.getDueTasksGroupedAsGameTasks();
  AppAnalyticsManager.trackRepetitionSessionStarted(Object.keys(gameTasks).length, groups.length, source);
  NavigationManager.navigate('Game');
}

/** From the card of a finished level: ends the round and learns the category that the button names. */
function startNextCategory(next: QVStaticCategory): void {
  const finished = select(gameSelectors.getCategory);
  if (finished) moveJourneyOn(finished);
  rememberCategory(next);
  startGameWithCategory(next, { gameMode: GameMode.LEARN });
}

/** Starts the round that waits, in place of a running one. */
function startGame(): void {
  const start = pendingStart.take();
  if (start) {
    finishRunningRound();
    if (!initializeGame(start.category, start.customSettings)) {
      NavigationManager.navigate('Dashboard');
      return;
    }
  }
  if (!changeGameState(GameStates.START_GAME)) return;
  AppSettings.increaseRoundsStarted();
  const [firstGroup] = game().repetitionGroups;
  if (firstGroup) dispatch(gameActions.setPendingBetweenCategoryGroupId(firstGroup.categoryId));
  else startGameTask();
}

/** Builds a round. False while another one runs, or when it can't be built; then the player is told why. */
function initializeGame(category: QVStaticCategory | null, customSettings?: CustomSettings): boolean {
  if (currentRound.isStartingGame) return false;
  try {
    checkSettings(customSettings);
    currentRound.gameStartTimestamp = nowInSeconds();
    const settings = buildSettings(category, customSettings);
    dispatch(gameActions.initializeSettings(settings));
    AppAnalyticsManager.trackGameStart(
      isReviewRound(settings) ? 'Repetition' : (category?.title_en ?? null),
      settings,
    );
    dispatch(gameActions.updatePlayers(buildPlayers(settings.gameMode)));
    initializeGameTasks();
    if (category) markSessionStart(category);
  } catch (error) {
    Logger.error('[GAME] GameManager:initializeGame:error', error);
    AlertManager.showError(error instanceof Error ? error.message : String(error));
    return false;
  }
  currentRound.isStartingGame = true;
  return true;
}

/** Gains are shown since the first of several rounds of the same category. */
function markSessionStart(category: QVStaticCategory): void {
  if (game().sessionStartLevel !== null && sessionCategoryId === category.uuid) return;
  sessionCategoryId = category.uuid;
  dispatch(
    gameActions.setSessionStart(
      category.getCurrentLevel(GameMode.LEARN),
      category.getCompletedCountForCurrentLevel(GameMode.LEARN),
      category.getLearnPercentage() ?? 0,
    ),
  );
}

/**
 * The owner of the round on this device: builds it, moves it from question to question and ends it. Every operation
 * may come at any time; one that doesn't fit the state of the round does nothing.
 */
export const GameManager = {
  initialize,
  changeGameState,
  getSettings: (): GameRoundSettings | null => game().settings,
  /** Null in a review round. */
  getCategory: (): QVStaticCategory | null => select(gameSelectors.getCategory),

  startGameWithCategory,
  startGameWithRepetitionMode,
  startNextCategory,
  hasPendingInit: pendingStart.isWaiting,
  startGame,
  initializeGame,

  setAnswer,
  keepAnswerOpen,
  confirmAnswer,
  revealAnswer,
  closeGameTask,

  continueAfterBetweenCategory,
  skipCurrentRepetitionGroup,
  muteCurrentRepetitionGroup,

  endGame,
  closeGame,
  handleBack,
};
