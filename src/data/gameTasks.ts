import { GameTaskState, type GameType } from '@/core/enumerations';
import { stringUtils } from '@/core/utils/stringUtils';
import { Logger } from '@/platform/logger';
import type { GameTask } from '@/store/gameRecords';
import { QVStaticLocation } from './static/QVStaticLocation';

/** A question that nobody has answered yet; without a uuid it gets a new one. */
export function getGameTask(
  uuid: string | null,
  index: number,
  locationId: string,
  categoryId: string,
  gameType: GameType,
  showPins: boolean,
): GameTask {
  return {
    uuid: uuid || stringUtils.guid(),
    index,
    locationId,
    categoryId,
    optionLocationIds: null,
    gameType,
    showPins,
    state: GameTaskState.IDLE,
    answers: {},
    timestampAnswered: 0,
  };
}

/** One question per location in their order, by uuid. Locations that the world doesn't have are left out. */
export function getGameTasksFromLocationIds(
  locationIds: readonly string[],
  categoryId: string,
  gameType: GameType,
  showPins: boolean,
): Record<string, GameTask> {
  const tasks: Record<string, GameTask> = {};
  locationIds.forEach((locationId, index) => {
    if (!QVStaticLocation.getById(locationId)) {
      const problem = locationId ? 'missing_location' : 'missing_location_id';
      Logger.warn(`[GAME] GameUtils:getGameTasksFromLocationIds:${problem}`, { locationId, categoryId });
      return;
    }
    const task = getGameTask(null, index, locationId, categoryId, gameType, showPins);
    tasks[task.uuid] = task;
  });
  return tasks;
}
