import type { OnlineAnswer } from '@shared/records/online';
import { ResultStatus } from '@/core/enumerations';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import { onlineGameTaskUtils } from '../rules/gameTasks';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { select } from './session';

/** Builds the player's answer to the open question, with its result. Gives null when there is no question. */
export function buildAnswer(
  userId: string,
  coordinate: Coordinate,
  locationId: string | null | undefined,
): OnlineAnswer | null {
  const task = select(active.getActiveGameTask);
  const categoryId = select(active.getActiveRoundCategoryId);
  if (!task || !categoryId) return null;
  const countryMode = select(active.getActiveGameSettings)?.countryMode;
  const result = onlineGameTaskUtils.getResultForGameAnswer(
    task,
    { coordinate, locationId },
    categoryId,
    countryMode,
  );
  return {
    ...result,
    userId,
    // A chosen option can't be changed any more, so it is final.
    confirmed: task.optionLocationIds !== null,
    score: result.resultStatus === ResultStatus.RIGHT ? 1 : 0,
  };
}
