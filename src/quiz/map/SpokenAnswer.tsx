import { stringUtils } from '@/core/utils/stringUtils';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { Spoken } from '@/kit/Spoken';
import { describeResult } from '../rounds/describeResult';
import type { Round } from '../rounds/Round';

/** Reads out the result of an answer, or the answer that the player had shown, for those who can't see the colours. */
export function SpokenAnswer({ round }: { round: Round }) {
  return <Spoken text={round.phase === 'result' || round.phase === 'revealed' ? describe(round) : null} />;
}

/** Describes the player's own answer, or those of all players if there is none. */
function describe({ target, answer, answers, isChoice }: Round): string {
  const place = target?.title ?? '';
  if (answer) {
    // In multiple choice the map marks the right place, so the name of the wrong one would mislead.
    if (isChoice) return describeResult({ resultStatus: answer.resultStatus, place });
    return describeResult({ ...answer, place, given: QVStaticLocation.getById(answer.locationId)?.title });
  }
  const byPlayer = answers.map((one) => `${one.username}: ${stringUtils.distanceString(one.distance)}`);
  return [place, ...byPlayer].join('. ');
}
