import type { BaseCriterion } from '@/data/criteria/baseCriteria';
import { random } from '@/platform/clock';
import type { MatchPointRoundType } from './matchPointRules';
import {
  buildCompound,
  buildExclusion,
  buildSingle,
  buildTimed,
  type MatchPointRound,
} from './roundBuilders';
import { roundDifficulty, targetDifficulty } from './roundDifficulty';

interface Options {
  readonly base: readonly BaseCriterion[];
  /** From 1. */
  readonly roundIndex: number;
  /** The rounds of this run, which aren't repeated. */
  readonly usedSignatures: ReadonlySet<string>;
  readonly previousType?: MatchPointRoundType | null;
  /** Earlier rounds, which are only repeated when there is no better one. */
  readonly recentSignatures?: ReadonlySet<string> | null;
  readonly rng?: () => number;
}

const BUILDERS = [buildSingle, buildCompound, buildExclusion, buildTimed];
/** A run begins with a simple question. Races against the clock come from the third round on. */
const FIRST_BUILDERS = [[buildSingle], [buildSingle, buildCompound, buildExclusion]];
const CANDIDATES = 12;
/** A question that more countries match is too easy. */
const MOST_MATCHES = 60;
const JITTER = 0.15;
const SAME_TYPE_COST = 0.12;
const RECENT_COST = 0.35;

/** Finds the round whose difficulty is closest to the wanted one. Undefined when all possible rounds were used. */
export function selectRound(options: Options): MatchPointRound | null {
  const { base, roundIndex, usedSignatures, previousType, recentSignatures, rng = random } = options;
  const buildWith = (builders: typeof BUILDERS) =>
    builders
      .flatMap((build) =>
        Array.from({ length: CANDIDATES / builders.length }, () => build(base, rng, roundIndex)),
      )
      .filter((round) => round !== null)
      .filter(({ matchIds, signature }) => matchIds.length <= MOST_MATCHES && !usedSignatures.has(signature))
      .map((round) => ({ ...round, difficulty: roundDifficulty(round) }));
  const wanted = buildWith(FIRST_BUILDERS[roundIndex - 1] ?? BUILDERS);
  const candidates: MatchPointRound[] = wanted.length > 0 ? wanted : buildWith(BUILDERS);
  if (candidates.length === 0) return null;

  const target = targetDifficulty(roundIndex, (rng() - 0.5) * JITTER);
  const costOf = ({ type, difficulty, signature }: MatchPointRound) =>
    Math.abs(difficulty - target) +
    (type === previousType ? SAME_TYPE_COST : 0) +
    (recentSignatures?.has(signature) ? RECENT_COST : 0);
  return candidates.reduce((best, round) => (costOf(round) < costOf(best) ? round : best));
}
