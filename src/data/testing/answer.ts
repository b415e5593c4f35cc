import { GameMode, GameType, ResultStatus } from '@/core/enumerations';
import { CONFIGURATION } from '@/core/settings/configuration';
import { getGameTask } from '../gameTasks';
import { QVStaticLocation } from '../static/QVStaticLocation';

/** Stores a confirmed answer as the game does, also in a browser without a test runner. */
export function answer(
  locationId: string,
  resultStatus: ResultStatus = ResultStatus.RIGHT,
  {
    categoryId = CONFIGURATION.DEFAULT_CATEGORY_ID,
    gameMode = GameMode.LEARN as GameMode,
    distance = 0,
  } = {},
): void {
  const task = getGameTask(null, 0, locationId, categoryId, GameType.MAP, false);
  QVStaticLocation.recordAnswerForGameTask(task, { resultStatus, distance }, gameMode);
}

/** Unix milliseconds of a local time, "2031-05-09 20:00". */
export const at = (time: string) => new Date(time.replace(' ', 'T')).getTime();
