import { AlertManager } from '@/core/AlertManager';
import { GameMode, GameRoundType, GameStates } from '@/core/enumerations';
import { NavigationManager } from '@/core/NavigationManager';
import { AppSettings } from '@/core/settings/AppSettings';
import { nowInSeconds } from '@/data/present';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { Logger } from '@/platform/logger';
import { AppAnalyticsManager } from '@/services/AppAnalyticsManager';
import type { GameRoundSettings } from '@/store/gameRecords';
import { gameActions } from '@/store/gameReducer';
import type { Dispatch, GetState } from '@/store/store';
import { gameSelectors } from './gameSelectors';
import { advanceJourney, rememberCategory } from './overlays/nextCategory';
import { confirmAnswer, revealAnswer, setAnswer } from './round/answering';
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

/** The screens of a round. When none of them is open any more, the round is over. */
const ROUND_ROUTES = ['Game', 'Multiplayer', 'Results'];
let isRouteOpen = false;

/**
 * The category that the player has been playing round after round. The results show what was gained since its first
 * round.
 */
let sessionCategoryId: string | null = null;

function initialize(getState: GetState, dispatchToStore: Dispatch): void {
  connectStore(getState, dispatchToStore);
  NavigationManager.navigationRef.addListener('state', followRoutes);
}

/** Ends the round when the player has left its screens, for example by a link or a reminder. */
function followRoutes(): void {
  const wasOpen = isRouteOpen;
  const { routes = [] } = NavigationManager.navigationRef.getRootState() ?? {};
  isRouteOpen = routes.some(({ name }) => ROUND_ROUTES.includes(name));
  if (!wasOpen || isRouteOpen) return;
  pendingStart.take();
  leaveRound();
}

/** Opens the game screen, which then starts the round. */
function startGameWithCategory(category: QVStaticCategory, customSettings?: CustomSettings): void {
  pendingStart.set({ category, customSettings });
  NavigationManager.navigate('Game');
}

/** Opens a round of all due reviews. */
function startGameWithRepetitionMode(source = 'banner'): void {
  const customSettings = { gameMode: GameMode.LEARN, gameRoundType: GameRoundType.REPETITION };
  pendingStart.set({ category: null, customSettings });
  const { groups, gameTasks } = LearnScheduleTask.getDueTasksGroupedAsGameTasks();
  AppAnalyticsManager.trackRepetitionSessionStarted(Object.keys(gameTasks).length, groups.length, source);
  NavigationManager.navigate('Game');
}

/** Goes on from a finished level to learning the category that the card's button names. */
function startNextCategory(next: QVStaticCategory): void {
  const finished = select(gameSelectors.getCategory);
  if (finished) advanceJourney(finished);
  rememberCategory(next);
  startGameWithCategory(next, { gameMode: GameMode.LEARN });
}

/** Starts the waiting round and ends a running one. */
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

/** Builds a round. Returns false if another one is running or if it can't be built, which the player is told. */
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

/**
 * Remembers the progress at the first of several rounds of the same category, as results show what was gained since
 * then.
 */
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
 * Builds the round on this device, leads it from question to question and ends it. Any function may be called at any
 * time; it does nothing if it doesn't fit the state of the round.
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
