import { ResultStatus } from '@/core/enumerations';
import { stringUtils } from '@/core/utils/stringUtils';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { Spoken } from '@/kit/Spoken';
import { localizedString } from '@/localisation/localizedString';
import type { Round, RoundAnswer } from '../rounds/Round';

/** Reads out the result of an answer, for players who can't see the colours. */
export function SpokenAnswer({ round }: { round: Round }) {
  return <Spoken text={round.phase === 'result' ? describe(round) : null} />;
}

/** Describes the player's own answer, or those of all players if there is none. */
function describe({ target, answer, answers }: Round): string {
  const place = target?.title ?? '';
  if (answer) return describeAnswer(answer, place);
  const byPlayer = answers.map((one) => `${one.username}: ${stringUtils.distanceString(one.distance)}`);
  return [place, ...byPlayer].join('. ');
}

function describeAnswer({ resultStatus, locationId, distance: metres }: RoundAnswer, place: string): string {
  const given = QVStaticLocation.getById(locationId)?.title;
  const distance = stringUtils.distanceString(metres);
  if (resultStatus === ResultStatus.RIGHT) return localizedString('answer_right', { place });
  if (resultStatus === ResultStatus.CLOSE) return localizedString('answer_close', { place, distance });
  return resultStatus === ResultStatus.WRONG && given
    ? localizedString('answer_wrong', { given })
    : localizedString('answer_off', { place, distance });
}
