import { GameMode, GameType, ResultStatus } from '@/core/enumerations';
import { getGameTask } from '../gameTasks';
import { QVStaticLocation } from '../static/QVStaticLocation';
import { EUROPE_ID } from './fixture';

/** Stores a confirmed answer as the game does. */
export function answer(
  locationId: string,
  resultStatus: ResultStatus = ResultStatus.RIGHT,
  { categoryId = EUROPE_ID, gameMode = GameMode.LEARN as GameMode, distance = 0 } = {},
): void {
  const task = getGameTask(null, 0, locationId, categoryId, GameType.MAP, false);
  QVStaticLocation.recordAnswerForGameTask(task, { resultStatus, distance }, gameMode);
}

/** Unix milliseconds of a local time, "2031-05-09 20:00". */
export const at = (time: string) => new Date(time.replace(' ', 'T')).getTime();
