// The time of speed rounds. It gets shorter during a run.

/** Seconds for each country in the first round. */
export const PER_TARGET_START = 5;
export const PER_TARGET_MIN = 2.5;
const PER_TARGET_STEP = 0.25;
/** How long a speed round is announced before its time starts, ms. */
export const SPEED_ROUND_INTRO_MS = 1500;

export const perTargetForRound = (roundIndex: number) =>
  Math.max(PER_TARGET_MIN, PER_TARGET_START - PER_TARGET_STEP * Math.max(0, roundIndex - 1));

export const timerForRound = (roundIndex: number, targetCount: number) =>
  Math.round(targetCount * perTargetForRound(roundIndex));

/** 0 with the time of the first round, 1 with the shortest possible time. */
export const timedTightness = (perTarget: number) =>
  Math.min(1, Math.max(0, (PER_TARGET_START - perTarget) / (PER_TARGET_START - PER_TARGET_MIN)));
