import { GameMode, GameRoundType } from '@/core/enumerations';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { Logger } from '@/platform/logger';
import { GameUtils } from '@/quiz/rounds/GameUtils';
import { gameActions } from '@/store/gameActions';
import type { GameRoundSettings, GameTask } from '@/store/gameRecords';
import { currentRound, dispatch, game } from './currentRound';

type Tasks = Record<string, GameTask>;

/** Batches that learn rounds have asked for since the app started. */
let reloadGameTasksCounter = 0;

/** Rounds over the due reviews of all categories. */
export const isReviewRound = (settings: GameRoundSettings | null) =>
  settings?.gameRoundType === GameRoundType.REPETITION;

/** Learn rounds go on until the player closes them. */
export const isEndless = (settings: GameRoundSettings) =>
  settings.gameMode === GameMode.LEARN && !isReviewRound(settings);

/** The questions with which a round begins. */
export function initializeGameTasks(): void {
  const tasks = loadGameTasks(0);
  if (!tasks) throw new Error(noTasks('initializeGameTasks'));
  dispatch(gameActions.updateGameTasks(tasks, true));
}

/** The next batch of a learn round. */
export function reloadGameTasks(): void {
  reloadGameTasksCounter += 1;
  const tasks = loadGameTasks(reloadGameTasksCounter);
  if (!tasks || Object.keys(tasks).length === 0) throw new Error(noTasks('reloadGameTasks'));
  dispatch(gameActions.updateGameTasks(tasks, false));
}

const noTasks = (step: string) =>
  `${step}: No GameTasks found (${game().settings?.gameRoundType || 'No Settings'})`;

/** Null when the round lacks its category or isn't one of this device alone. */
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
