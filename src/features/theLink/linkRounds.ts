import { arrayUtils } from '@/core/utils/arrayUtils';
import { random } from '@/platform/clock';
import type { LinkCriterion } from './linkCriteria';
import type { LinkQuestion } from './theLinkReducer';
import { MIN_CLUES } from './theLinkRules';

type Chance = () => number;

export interface LinkRoundMeta {
  readonly targetId: string;
  readonly targetFamily: string;
  readonly targetMatchCount: number;
  readonly isFact: boolean;
  /** The number of wrong options that match most of the countries. */
  readonly nearMissCount: number;
}

export interface LinkRound extends LinkQuestion {
  readonly meta: LinkRoundMeta;
  /** From 0 to 1. */
  readonly difficulty: number;
}

interface BuildOptions {
  /** All criteria of this round. */
  readonly criteria: readonly LinkCriterion[];
  /** The number of countries that are shown. */
  readonly k: number;
  readonly rng?: Chance;
  /** The right answer. Without it any suitable criterion is used. */
  readonly target?: LinkCriterion;
  readonly nearMissCount?: number;
}

interface SelectOptions {
  readonly criteria: readonly LinkCriterion[];
  /** From 1. */
  readonly roundIndex: number;
  readonly usedFamilies: ReadonlySet<string>;
  readonly recentFamilies: ReadonlySet<string>;
  readonly rng?: Chance;
}

const TARGETS_TRIED = 40;
const CLUE_DRAWS = 16;
const DISTRACTORS = 3;
/** So many different rounds are built, and the one with the best difficulty is chosen. */
const CANDIDATES = 8;
const CLUE_COUNTS = [4, 5, 3, 'full', 4, 6, 3, 'full'] as const;
const NEAR_MISSES = [0, 1, 2, 3];
/** "full" shows all countries of a criterion up to this number, otherwise some. */
const FULL_LIMIT = 24;
const CLUES_OF_LARGE_SET = 6;
const JITTER = 0.15;
const RECENT_COST = 0.35;

/** Finds countries that only one criterion explains, and three wrong options. */
export function buildLinkRound(options: BuildOptions): Omit<LinkRound, 'difficulty'> | null {
  const { criteria, k, rng = random, target, nearMissCount = 0 } = options;
  const pool = criteria.filter(({ matchSet }) => matchSet.size >= k);
  if (pool.length === 0) return null;
  const targets = target ? [target] : arrayUtils.shuffle(pool, rng).slice(0, TARGETS_TRIED);
  for (const candidate of targets) {
    const { size } = candidate.matchSet;
    if (size < k) continue;
    // The complete set of countries is always the same, so one attempt is enough.
    const draws = k >= size ? 1 : CLUE_DRAWS;
    for (let draw = 0; draw < draws; draw++) {
      const clues = arrayUtils.shuffle([...candidate.matchSet], rng).slice(0, k);
      const round = askFor(candidate, clues, criteria, nearMissCount, rng);
      if (round) return round;
    }
  }
  return null;
}

function askFor(
  target: LinkCriterion,
  clues: readonly string[],
  criteria: readonly LinkCriterion[],
  nearMissCount: number,
  rng: Chance,
): Omit<LinkRound, 'difficulty'> | null {
  const near: LinkCriterion[] = [];
  const partial: LinkCriterion[] = [];
  const disjoint: LinkCriterion[] = [];
  let isInPlay = false;
  for (const criterion of criteria) {
    if (clues.some((clue) => criterion.unclear?.has(clue))) continue;
    const hits = clues.reduce((count, clue) => count + (criterion.matchSet.has(clue) ? 1 : 0), 0);
    if (hits === clues.length) {
      // If another criterion matched too, there would be two right answers.
      if (criterion.id !== target.id) return null;
      isInPlay = true;
    } else if (hits > 0 && hits >= clues.length - 2) near.push(criterion);
    else (hits > 0 ? partial : disjoint).push(criterion);
  }
  if (!isInPlay) return null;

  const chosenNear = arrayUtils.shuffle(near, rng).slice(0, nearMissCount);
  const rest = [...arrayUtils.shuffle(partial, rng), ...arrayUtils.shuffle(disjoint, rng)];
  const leftNear = near.filter((criterion) => !chosenNear.includes(criterion));
  const distractors = [...chosenNear, ...rest, ...leftNear].slice(0, DISTRACTORS);
  if (distractors.length < DISTRACTORS) return null;
  return {
    clueIso3: clues,
    options: arrayUtils.shuffle([target, ...distractors], rng).map(({ id, label }) => ({ id, title: label })),
    correctId: target.id,
    meta: {
      targetId: target.id,
      targetFamily: target.family,
      targetMatchCount: target.matchCount,
      isFact: target.isFact,
      nearMissCount: distractors.filter((criterion) => near.includes(criterion)).length,
    },
  };
}

export function resolveClueCount(count: (typeof CLUE_COUNTS)[number], setSize: number): number {
  if (count !== 'full') return Math.min(count, setSize);
  return setSize <= FULL_LIMIT ? setSize : CLUES_OF_LARGE_SET;
}

const limit = (value: number, least = 0) => Math.min(1, Math.max(least, value));

/** Criteria with fewer countries are harder. */
export const tightnessFor = (count: number) =>
  limit(count <= 25 ? 0.25 + (0.75 * (25 - count)) / 19 : (0.25 * (120 - count)) / 95);

/** Fewer shown countries are harder. */
export const countScore = (clueCount: number) => limit((8 - clueCount) / 5);

export const linkDifficulty = (meta: LinkRoundMeta, clueCount: number) =>
  limit(
    0.4 * tightnessFor(meta.targetMatchCount) +
      (0.35 * meta.nearMissCount) / DISTRACTORS +
      (meta.isFact ? 0.1 : 0) +
      0.15 * countScore(clueCount),
  );

/** Grows with each round. */
export const targetDifficulty = (roundIndex: number, jitter = 0) =>
  limit(0.05 + 0.06 * Math.max(0, roundIndex - 1) + jitter, 0.05);

/** Finds the round whose difficulty is closest to the wanted one, about something that wasn't asked for recently. */
export function selectLinkRound(options: SelectOptions): LinkRound | null {
  const { criteria, roundIndex, usedFamilies, recentFamilies, rng = random } = options;
  const eligible = criteria.filter(({ matchSet }) => matchSet.size >= MIN_CLUES);
  // Some criteria never give a round. So a long run has to repeat others although these are still unused.
  const pools = [
    eligible.filter(({ family }) => !usedFamilies.has(family)),
    eligible.filter(({ family }) => !recentFamilies.has(family)),
    eligible,
  ];
  const build = (target: LinkCriterion, i: number) => {
    const k = resolveClueCount(CLUE_COUNTS[i % CLUE_COUNTS.length], target.matchSet.size);
    const nearMissCount = NEAR_MISSES[i % NEAR_MISSES.length];
    const round = buildLinkRound({ criteria, k, rng, target, nearMissCount });
    return round ? [{ ...round, difficulty: linkDifficulty(round.meta, k) }] : [];
  };
  let rounds: LinkRound[] = [];
  for (const pool of pools) {
    if (rounds.length > 0) break;
    const targets = arrayUtils.shuffle(pool, rng);
    // In rare cases none of the candidates gives a round. Then it tries others, so that the run doesn't end.
    for (let from = 0; from < targets.length && rounds.length === 0; from += CANDIDATES)
      rounds = targets.slice(from, from + CANDIDATES).flatMap(build);
  }
  if (rounds.length === 0) return null;

  const goal = targetDifficulty(roundIndex, (rng() - 0.5) * JITTER);
  const costOf = ({ difficulty, meta }: LinkRound) =>
    Math.abs(difficulty - goal) + (recentFamilies.has(meta.targetFamily) ? RECENT_COST : 0);
  return rounds.reduce((best, round) => (costOf(round) < costOf(best) ? round : best));
}
