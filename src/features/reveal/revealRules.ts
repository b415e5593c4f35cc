import type { Configuration } from '@/core/settings/configuration';

type Tuning = Configuration['REVEAL'];

/** Points for a right answer at this level of the bar, before the streak counts. */
export function barToPot(bar: number, { potBase, potFloor }: Tuning): number {
  return Math.max(potFloor, Math.round(potBase * bar));
}

/** Milliseconds in which the bar of a round empties; less with each round of the deck. */
export function rampedDrainMs(round: number, { minDrainMs, fullDrainMs, rampStepMs }: Tuning): number {
  return Math.max(minDrainMs, fullDrainMs - round * rampStepMs);
}

/** How much of the country shows, from 1 on; each notch that the bar falls below shows more. */
export function stageForBar(bar: number, notches: readonly number[]): number {
  return 1 + notches.filter((notch) => bar < notch).length;
}

/** Early right answers in a row make a streak. */
export function nextStreak(streak: number, stage: number, { streakThresholdStage }: Tuning): number {
  return stage <= streakThresholdStage ? streak + 1 : 0;
}

export function streakMultiplier(streak: number, { streakMax, streakStep }: Tuning): number {
  return Math.min(streakMax, 1 + streak * streakStep);
}

/** How full each part of the strip is; parts belong to the stages and fill while the bar empties. */
export function segmentFills(bar: number, notches: readonly number[]): number[] {
  const edges = [1, ...notches, 0];
  return edges.slice(1).map((lower, i) => {
    const upper = edges[i];
    return Math.min(1, Math.max(0, (upper - bar) / (upper - lower)));
  });
}
