import type { OnlineAnswer, OnlineGame, OnlineGameTask, OnlineRound } from '@shared/records/online';
import { CountryModes, ResultStatus } from '@/core/enumerations';
import type { MapAnnotation } from '@/core/geo/MapAnnotation';
import type { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { ResultsLocation } from '@/map/ResultsLocation';
import { getPlayerAnnotations } from '@/quiz/map/playerAnnotations';
import type { RoundAnswer } from '@/quiz/rounds/Round';

type Answers = Readonly<Record<string, OnlineAnswer>> | null | undefined;

/** The map shows at most so many taps that hit no place. The names of a whole class would hide it. */
const MOST_TAPS = 10;

/**
 * The answers that the map shows, with their players. Players without an answer, or who have left, are missing. Of many
 * taps that hit no place it shows the nearest ones and the player's own.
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
  const taps = given.filter(({ locationId }) => !locationId).sort((a, b) => a.distance - b.distance);
  const hidden = new Set(taps.slice(MOST_TAPS));
  return given.filter((answer) => answer.userId === ownUid || !hidden.has(answer));
}

/** The markers for the result of a question. */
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

/** The places in the result of a question, each once: the answers and the right one. */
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
