import type { OnlineAnswer, OnlineGameTask } from '@shared/records/online';
import { CountryModes, GameMode, GameTaskState, type GameType } from '@/core/enumerations';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { type AnswerResult, GameUtils } from '@/quiz/rounds/GameUtils';

/** Creates the questions of a round, with their numbers as keys, from "1" on. */
function getGameTasksFromLocationIds(
  locationIds: readonly string[],
  categoryId: string,
  gameType: GameType,
  showPins: boolean,
): Record<string, OnlineGameTask> {
  const known = locationIds.filter(Boolean);
  return Object.fromEntries(
    known.map((locationId, place) => {
      const index = place + 1;
      const optionLocationIds = GameUtils.generateLocationOptions(
        categoryId,
        locationId,
        gameType,
        showPins,
        GameMode.MULTIPLAYER,
      );
      return [index, { index, locationId, optionLocationIds, state: GameTaskState.IDLE, answers: {} }];
    }),
  );
}

/**
 * Finds the result of an answer. Only the exact place counts as right, because "nearly" would be unfair among players.
 */
function getResultForGameAnswer(
  { locationId }: OnlineGameTask,
  answer: Pick<OnlineAnswer, 'coordinate' | 'locationId'>,
  categoryId: string,
  countryMode: CountryModes | null | undefined,
): AnswerResult {
  const target = QVStaticLocation.getById(locationId)?.getCoordinates() ?? answer.coordinate;
  return GameUtils.getResult(
    answer.coordinate,
    answer.locationId,
    target,
    locationId,
    categoryId,
    false,
    countryMode ?? CountryModes.COUNTRY,
  );
}

export const onlineGameTaskUtils = { getGameTasksFromLocationIds, getResultForGameAnswer };
