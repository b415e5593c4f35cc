import type { OnlineAnswer, OnlineGame } from '@shared/records/online';
import { nameOf } from '@shared/rules/names';
import { ResultStatus } from '@/core/enumerations';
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
    return { ...answer, userId, username: nameOf(user) };
  });
  const taps = given.filter(({ locationId }) => !locationId).sort((a, b) => a.distance - b.distance);
  const hidden = new Set(taps.slice(MOST_TAPS));
  return given.filter((answer) => answer.userId === ownUid || !hidden.has(answer));
}
