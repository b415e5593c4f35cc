import { GameMode, GameRoundType } from '@/core/enumerations';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { Logger } from '@/platform/logger';
import { GameUtils } from '@/quiz/rounds/GameUtils';
import type { GameRoundSettings, GameTask } from '@/store/gameRecords';
import { gameActions } from '@/store/gameReducer';
import { currentRound, dispatch, game } from './currentRound';

type Tasks = Record<string, GameTask>;

/** How many batches of questions learn rounds have loaded since the app started. */
let reloadGameTasksCounter = 0;

/** Whether the round asks the due reviews of all categories. */
export const isReviewRound = (settings: GameRoundSettings | null) =>
  settings?.gameRoundType === GameRoundType.REPETITION;

/** Whether the round goes on until the player closes it, as learn rounds do. */
export const isEndless = (settings: GameRoundSettings) =>
  settings.gameMode === GameMode.LEARN && !isReviewRound(settings);

/** Loads the first questions of a round. */
export function initializeGameTasks(): void {
  const tasks = loadGameTasks(0);
  if (!tasks) throw new Error(noTasks('initializeGameTasks'));
  dispatch(gameActions.updateGameTasks(tasks, true));
}

/** Loads the next questions of a learn round. */
export function reloadGameTasks(): void {
  reloadGameTasksCounter += 1;
  const tasks = loadGameTasks(reloadGameTasksCounter);
  if (!tasks || Object.keys(tasks).length === 0) throw new Error(noTasks('reloadGameTasks'));
  dispatch(gameActions.updateGameTasks(tasks, false));
}

const noTasks = (step: string) =>
  `${step}: No GameTasks found (${game().settings?.gameRoundType || 'No Settings'})`;

/** Makes the next questions of the round. Null if it has no category or isn't played on this device. */
function loadGameTasks(reload: number): Tasks | null {
  const { settings } = game();
  if (!settings) throw new Error('loadGameTasks: No Settings found');
  if (isReviewRound(settings)) {
    const { groups, gameTasks } = LearnScheduleTask.getDueTasksGroupedAsGameTasks();
    dispatch(gameActions.setRepetitionGroups(groups));
    return gameTasks;
  }
  const { LEARN, PLAY, LOCAL_MULTIPLAYER } = GameMode;
  switch (settings.gameMode) {
    case LEARN:
      return loadGameTasksLearn(settings, reload);
    case PLAY:
    case LOCAL_MULTIPLAYER:
      return loadGameTasksPlay(settings);
    default:
      return null;
  }
}

function loadGameTasksLearn(settings: GameRoundSettings, reload: number): Tasks | null {
  const tasks = toTasks(settings, (category) =>
    category.getLearnLocationIds(reload, currentRound.gameStartTimestamp),
  );
  Logger.log('[GAME] loadGameTasksLearn', Object.keys(tasks ?? {}).length);
  return tasks;
}

function loadGameTasksPlay(settings: GameRoundSettings): Tasks | null {
  const { gameRoundType, gameMode } = settings;
  return toTasks(settings, (category) => category.getLocationIdsForGameRoundType(gameRoundType, gameMode));
}

function toTasks(settings: GameRoundSettings, getLocationIds: (category: QVStaticCategory) => string[]) {
  const category = QVStaticCategory.getById(settings.categoryId);
  if (!category) return null;
  const { gameType, showPins } = settings;
  return GameUtils.getGameTasksFromLocationIds(getLocationIds(category), category.uuid, gameType, showPins);
}
