import type { OnlineAnswer, OnlineGame, OnlineGameTask, OnlineRound } from '@shared/records/online';
import { CountryModes, ResultStatus } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { ResultsLocation } from '@/map/ResultsLocation';
import { getPlayerAnnotations } from '@/quiz/map/playerAnnotations';
import type { RoundAnswer } from '@/quiz/rounds/Round';

type Answers = Readonly<Record<string, OnlineAnswer>> | null | undefined;

/** The answers to a question with their players. Who was late or has left the game has none. */
export function getGivenAnswers(users: OnlineGame['users'], answers: Answers): RoundAnswer[] {
  return Object.entries(answers ?? {}).flatMap(([userId, answer]) => {
    const user = users?.[userId];
    if (!user || answer.resultStatus === ResultStatus.TIMER_ENDED) return [];
    return { ...answer, userId, username: user.displayName || user.username };
  });
}

/** The markers of a question's result. */
export function getRoundResultAnnotations(
  { users }: OnlineGame,
  target: QVStaticLocation,
  answers: Answers,
  round?: OnlineRound | null,
): MapAnnotation[] {
  const countryMode = round?.gameSettings.countryMode ?? CountryModes.COUNTRY;
  return getPlayerAnnotations(getGivenAnswers(users, answers), target, countryMode);
}

/** The places of a question's result, each once: those that were answered with, and the asked one. */
export function getResultsLocations(
  category: QVStaticCategory | null | undefined,
  { locationId, answers }: OnlineGameTask,
): ResultsLocation[] {
  if (!answers) return [];
  const results: ResultsLocation[] = [];
  const add = (uuid: string, id: string, resultStatus: ResultStatus, distance: number) => {
    const location = QVStaticLocation.getById(id);
    if (location && !results.some((result) => result.location === location))
      results.push({ uuid, location, category: category ?? null, resultStatus, distance });
  };
  for (const [uid, answer] of Object.entries(answers)) {
    if (answer.locationId) add(uid, answer.locationId, answer.resultStatus, answer.distance);
  }
  add(locationId, locationId, ResultStatus.RIGHT, 0);
  return results;
}
