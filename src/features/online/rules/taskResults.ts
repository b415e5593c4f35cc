import type { OnlineAnswer, OnlineGame, OnlineGameTask, OnlineRound } from '@shared/records/online';
import { CountryModes, ResultStatus } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { ResultsLocation } from '@/map/ResultsLocation';
import { getPlayerAnnotations } from '@/quiz/map/playerAnnotations';
import type { RoundAnswer } from '@/quiz/rounds/Round';

type Answers = Readonly<Record<string, OnlineAnswer>> | null | undefined;

/** The names of a whole class would hide the map: so many taps that hit no place are shown. */
const MOST_TAPS = 10;

/**
 * The answers to a question that the map shows, with their players. Who was late or has left the game has none. Of many
 * bare taps it shows the nearest, and the player's own.
 */
export function getShownAnswers(
  users: OnlineGame['users'],
  answers: Answers,
  ownUid: string | null,
): RoundAnswer[] {
  const given = Object.entries(answers ?? {}).flatMap(([userId, answer]) => {
    const user = users?.[userId];
    if (!user || answer.resultStatus === ResultStatus.TIMER_ENDED) return [];
    return { ...answer, userId, username: user.displayName || user.username };
  });
  const distances = given.flatMap(({ locationId, distance }) => (locationId ? [] : distance));
  const farthest = distances.sort((a, b) => a - b)[MOST_TAPS - 1] ?? Number.POSITIVE_INFINITY;
  return given.filter(
    ({ userId, locationId, distance }) => locationId || distance <= farthest || userId === ownUid,
  );
}

/** The markers of a question's result. */
export function getRoundResultAnnotations(
  { users }: OnlineGame,
  target: QVStaticLocation,
  answers: Answers,
  round: OnlineRound | null,
  ownUid: string | null,
): MapAnnotation[] {
  const countryMode = round?.gameSettings.countryMode ?? CountryModes.COUNTRY;
  return getPlayerAnnotations(getShownAnswers(users, answers, ownUid), target, countryMode);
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
