import type { CriterionCategory } from '@/data/criteria/categories';
import type { MatchPointRoundType } from './matchPointRules';
import type { MatchPointRound } from './roundBuilders';
import { PER_TARGET_START, timedTightness } from './speedRounds';

// The difficulty of rounds, and the wanted difficulty, from 0 to 1.

const TYPE_WEIGHTS: Readonly<Record<Exclude<MatchPointRoundType, 'timed'>, number>> = {
  single: 0,
  compound: 0.7,
  exclusion: 1,
};
const OBSCURE = new Set<CriterionCategory>(['wildlife', 'sport']);

const limit = (value: number, least = 0) => Math.min(1, Math.max(least, value));

/** Questions with fewer countries are harder. */
export const tightnessFor = (count: number) =>
  limit(count <= 30 ? 0.2 + (0.8 * (30 - count)) / 25 : (0.2 * (120 - count)) / 90);

export function roundDifficulty(round: Omit<MatchPointRound, 'difficulty'>): number {
  const { type, matchIds, category, timedPerTarget } = round;
  if (type === 'timed') return limit(0.3 + 0.6 * timedTightness(timedPerTarget ?? PER_TARGET_START));
  const obscurity = OBSCURE.has(category) ? 1 : 0;
  return limit(0.55 * TYPE_WEIGHTS[type] + 0.35 * tightnessFor(matchIds.length) + 0.1 * obscurity);
}

/** Grows with each round. */
export const targetDifficulty = (roundIndex: number, jitter = 0) =>
  limit(0.05 + 0.04 * Math.max(0, roundIndex - 1) + jitter, 0.05);
