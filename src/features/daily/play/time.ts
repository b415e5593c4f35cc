import { stringUtils } from '@/core/utils/stringUtils';

const BEAT = 1000;
/** How long "Go!" is shown, ms. */
export const GO_HOLD_MS = 350;

/** The speed bonus that an exact answer would give now, in steps of 5. */
export function computeLiveBonus(elapsedMs: number, maxPoints: number, durationMs: number): number {
  if (durationMs <= 0) return 0;
  const bonus = maxPoints * (1 - elapsedMs / durationMs);
  return bonus <= 0 ? 0 : Math.round(bonus / 5) * 5;
}

/** Writes seconds with one decimal, by the rules of the interface language. */
export const formatSeconds = (ms: number) =>
  stringUtils.numberString(Math.round(Math.max(0, ms) / 100) / 10, 1);

/** The number that the countdown shows at a time. */
export function getCountdownFrame(elapsedMs: number, durationMs: number, goHoldMs = GO_HOLD_MS) {
  const beats = Math.max(1, Math.round(durationMs / BEAT));
  const elapsed = Math.max(0, elapsedMs);
  if (elapsed >= durationMs) return { label: 'Go!', isGo: true, isDone: elapsed >= durationMs + goHoldMs };
  return { label: String(beats - Math.floor(elapsed / BEAT)), isGo: false, isDone: false };
}
