import { GameTaskState, type GameType } from '@/core/enumerations';
import { stringUtils } from '@/core/utils/stringUtils';
import type { GameTask } from '@/store/gameRecords';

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
