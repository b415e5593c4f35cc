import type { OnlineAnswer, OnlineGameTask } from '@shared/records/online';
import { CountryModes, GameMode, GameTaskState, type GameType } from '@/core/enumerations';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { type AnswerResult, GameUtils } from '@/quiz/rounds/GameUtils';

/** The questions of a new round, by their index as text, from "1" without a gap. */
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

/** Grades an answer. Nothing but the place itself is right here: "nearly" would be unfair among players. */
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
