import type { DailyTap, DailyTargetRecord } from '../../shared/records/daily';
import { type DailyConfiguration, scoreQuestion } from '../../shared/rules/dailyChallenge';
import { CallError } from '../errors';
import type { Played } from './board';

/** No player taps closer than this to all places of a day, or to all but one, km. The map shows no names. */
const NEAREST = 1;

interface Day {
  targets: readonly DailyTargetRecord[];
  taps: readonly DailyTap[];
  config: DailyConfiguration;
  /** For how long the player can have known the questions, ms. */
  seenFor: number;
}

/** Computes the score of a day's answers. Refuses answers that no human can give. */
export function rate({ targets, taps, config, seenFor }: Day): Played {
  const isWhole = taps.length === targets.length && taps.every(({ idx }, index) => idx === index);
  if (!isWhole) throw new CallError('invalid-argument', 'Each question needs one answer.');
  const perQuestion = taps.map((tap, index) => {
    const { lat, lon } = targets[index].coordinates;
    return scoreQuestion({ target: { coordinates: { latitude: lat, longitude: lon } }, tap, config });
  });
  const score = perQuestion.reduce((sum, question) => sum + question.score, 0);
  const msTotal = Math.round(
    taps.reduce((sum, { msToCommit }) => sum + Math.min(msToCommit, config.timeoutMs), 0),
  );
  const exact = perQuestion.filter(({ distanceKm }) => distanceKm !== null && distanceKm < NEAREST);
  const isByHand =
    msTotal >= config.plausibilityMinSessionMs &&
    score / (msTotal / 1000) <= config.plausibilityMaxScorePerSecond &&
    exact.length < taps.length - 1 &&
    seenFor >= msTotal;
  if (!isByHand) throw new CallError('failed-precondition', 'Nobody is that good.');
  return { score, msTotal, perQuestion };
}
