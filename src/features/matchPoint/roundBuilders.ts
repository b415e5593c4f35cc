import type { BaseCriterion } from '@/data/criteria/baseCriteria';
import type { MatchPointQuestion } from './matchPointReducer';
import { TARGET_COUNT, targetForRound } from './matchPointRules';
import { perTargetForRound, timerForRound } from './speedRounds';

/** A round of a run. */
export interface MatchPointRound extends MatchPointQuestion {
  /** The seconds for each country in a speed round. */
  readonly timedPerTarget: number | null;
  /** Rounds with the same countries have the same signature, whatever the wording is. */
  readonly signature: string;
  /** The criteria that the question consists of. */
  readonly criterionIds: readonly string[];
  /** From 0 to 1. */
  readonly difficulty: number;
}

export type UnratedRound = Omit<MatchPointRound, 'difficulty'>;
type Criteria = readonly BaseCriterion[];
type Chance = () => number;

const ATTEMPTS = 20;
const MOST_IN_COMPOUND = 40;
/** The second criterion has to exclude at least so many countries. */
const LEAST_EXCLUDED = 3;

const pick = <T>(list: readonly T[], rng: Chance): T | undefined => list[Math.floor(rng() * list.length)];

export const roundSignature = (ids: readonly string[]) => [...ids].sort().join(',');

function toRound(
  type: MatchPointQuestion['type'],
  matchIds: readonly string[],
  [first, second]: readonly [BaseCriterion, BaseCriterion?],
): UnratedRound {
  const clauses = [{ label: first.label, negated: false }];
  if (second) clauses.push({ label: second.label, negated: type === 'exclusion' });
  return {
    type,
    matchIds,
    clauses,
    category: first.category,
    timerSeconds: null,
    timedPerTarget: null,
    signature: roundSignature(matchIds),
    criterionIds: second ? [first.id, second.id] : [first.id],
  };
}

/** A question with one criterion that the map doesn't show. */
export function buildSingle(base: Criteria, rng: Chance): UnratedRound | null {
  const criterion = pick(
    base.filter(({ visible, matchSet }) => !visible && matchSet.size >= TARGET_COUNT),
    rng,
  );
  return criterion ? toRound('single', [...criterion.matchSet], [criterion]) : null;
}

/** A question with two criteria, neither of which includes the other. */
export function buildCompound(base: Criteria, rng: Chance): UnratedRound | null {
  return tryPairs(base, rng, (a, b) => {
    if (a.visible && b.visible) return null;
    const both = [...a.matchSet].filter((id) => b.matchSet.has(id));
    const isImplied = both.length === a.matchSet.size || both.length === b.matchSet.size;
    if (both.length < TARGET_COUNT || both.length > MOST_IN_COMPOUND || isImplied) return null;
    return toRound('compound', both, [a, b]);
  });
}

/** A question with one criterion but not another. The map doesn't show them. */
export function buildExclusion(base: Criteria, rng: Chance): UnratedRound | null {
  return tryPairs(base, rng, (a, b) => {
    if (b.visible) return null;
    const rest = [...a.matchSet].filter((id) => !b.matchSet.has(id));
    if (a.matchSet.size - rest.length < LEAST_EXCLUDED || rest.length < TARGET_COUNT) return null;
    return toRound('exclusion', rest, [a, b]);
  });
}

function tryPairs(
  base: Criteria,
  rng: Chance,
  build: (a: BaseCriterion, b: BaseCriterion) => UnratedRound | null,
): UnratedRound | null {
  if (base.length < 2) return null;
  for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
    const a = pick(base, rng);
    const b = pick(base, rng);
    const round = a && b && a.id !== b.id ? build(a, b) : null;
    if (round) return round;
  }
  return null;
}

/** A question about something that the map shows, with a time limit. */
export function buildTimed(base: Criteria, rng: Chance, roundIndex: number): UnratedRound | null {
  const criterion = pick(
    base.filter(({ visible, matchSet }) => visible && matchSet.size >= TARGET_COUNT),
    rng,
  );
  if (!criterion) return null;
  return {
    ...toRound('timed', [...criterion.matchSet], [criterion]),
    timerSeconds: timerForRound(roundIndex, targetForRound(roundIndex)),
    timedPerTarget: perTargetForRound(roundIndex),
  };
}
