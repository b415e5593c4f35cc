import type { Configuration } from '@/core/settings/configuration';

type Tuning = Configuration['REVEAL'];

/** The points for a right answer at this time, without the streak. */
export function barToPot(bar: number, { potBase, potFloor }: Tuning): number {
  return Math.max(potFloor, Math.round(potBase * bar));
}

/** The time of a round in ms. It gets shorter with each round. */
export function rampedDrainMs(round: number, { minDrainMs, fullDrainMs, rampStepMs }: Tuning): number {
  return Math.max(minDrainMs, fullDrainMs - round * rampStepMs);
}

/** The stage that the map shows, from 1 on. The next one begins whenever the bar falls below a notch. */
export function stageForBar(bar: number, notches: readonly number[]): number {
  return 1 + notches.filter((notch) => bar < notch).length;
}

/** The number of early right answers in a row. */
export function nextStreak(streak: number, stage: number, { streakThresholdStage }: Tuning): number {
  return stage <= streakThresholdStage ? streak + 1 : 0;
}

export function streakMultiplier(streak: number, { streakMax, streakStep }: Tuning): number {
  return Math.min(streakMax, 1 + streak * streakStep);
}

/** How full each part of the bar is. The parts belong to the stages and fill while time passes. */
export function segmentFills(bar: number, notches: readonly number[]): number[] {
  const edges = [1, ...notches, 0];
  return edges.slice(1).map((lower, i) => {
    const upper = edges[i];
    return Math.min(1, Math.max(0, (upper - bar) / (upper - lower)));
  });
}
