import { CONFIGURATION } from './learningScore';
import { isRight, type LearningRecord } from './learnProgress';

export interface LearnCandidate {
  id: string;
  /** Null for a location that was never asked. */
  record: (LearningRecord & { lastPlayed: number }) | null;
}

export type Shuffle = <T>(list: readonly T[]) => T[];

interface Situation {
  /** Unix seconds. */
  roundStart: number;
  /** How many mastered locations to mix in. */
  balance: number;
  shuffle: Shuffle;
}

const BATCH_SIZE = 10;
const MASTERED = CONFIGURATION.COMBINED_SCORE_MAX;

/**
 * Which locations a learn round asks next: first everything new or last answered wrong, then what isn't mastered
 * and wasn't asked in this round, and only then repetitions with some mastered ones among them.
 */
export function chooseLearnBatch(pool: readonly LearnCandidate[], situation: Situation): string[] {
  const { roundStart, balance, shuffle } = situation;
  const shaky: LearnCandidate[] = [];
  const learning: LearnCandidate[] = [];
  const mastered: LearnCandidate[] = [];
  for (const candidate of shuffle(pool)) {
    const { record } = candidate;
    const repetitions = record?.combinedRepetitions;
    if (!record || repetitions === 0 || (repetitions && !isRight(record))) shaky.push(candidate);
    else if ((record.combinedScore ?? MASTERED) < MASTERED) learning.push(candidate);
    else mastered.push(candidate);
  }
  const ids = (list: readonly LearnCandidate[]) => list.map((candidate) => candidate.id);

  if (shaky.length > 0) return ids(shuffle(shaky));

  learning.sort(leastRecentFirst);
  const notAskedYet = learning.filter((candidate) => {
    const time = lastPlayed(candidate);
    return time > 0 && time < roundStart;
  });
  if (notAskedYet.length > 0) return ids(shuffle(notAskedYet.slice(0, BATCH_SIZE)));

  const repeated = learning.slice(0, BATCH_SIZE);
  const mixedIn = repeated.length > 0 ? balance : BATCH_SIZE;
  mastered.sort(leastRecentFirst);
  return ids(shuffle([...repeated, ...shuffle(mastered.slice(0, 2 * mixedIn)).slice(0, mixedIn)]));
}

const lastPlayed = (candidate: LearnCandidate) => candidate.record?.lastPlayed ?? 0;
const leastRecentFirst = (a: LearnCandidate, b: LearnCandidate) => lastPlayed(a) - lastPlayed(b);
