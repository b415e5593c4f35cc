import { AudioManager } from '@/core/AudioManager';
import type { KnownQuestionScore } from '@/store/dailyChallengeReducer';

// Times in ms. First the points for accuracy are counted up, then after a pause those for speed.
const FAIL_AT = 600;
const START = 1300;
const ACCURACY = 1200;
const SPEED_FROM = 1600;
const SPEED = 800;

/** The points to show `elapsed` ms after the start. */
export function getShownPoints({ score, accuracyScore }: KnownQuestionScore, elapsed: number): number {
  const share = (from: number, length: number) => Math.min(1, Math.max(0, (elapsed - from) / length));
  const accuracy = Math.round(accuracyScore);
  // Computed from the total. Rounding it separately could give one point too many.
  const speed = score - accuracy;
  return Math.round(accuracy * share(0, ACCURACY)) + Math.round(speed * share(SPEED_FROM, SPEED));
}

/** Counts up the points of an answer, with sounds. Gives a function that stops it. */
export function playReveal(result: KnownQuestionScore, show: (points: number) => void): () => void {
  show(0);
  const timers: ReturnType<typeof setTimeout>[] = [];
  const at = (ms: number, run: () => void) => timers.push(setTimeout(run, ms));
  let frame = 0;

  if (result.score === 0) at(FAIL_AT, () => AudioManager.playSound('FAIL'));
  else {
    const sound = (from: number, length: number) => {
      at(START + from, () => AudioManager.startCountUp());
      at(START + from + length, () => AudioManager.stopCountUp());
    };
    sound(0, ACCURACY);
    if (result.speedBonus > 0) sound(SPEED_FROM, SPEED);
  }
  if (result.distanceKm != null)
    at(START, () => {
      const start = performance.now();
      const count = () => {
        const elapsed = performance.now() - start;
        show(getShownPoints(result, elapsed));
        if (elapsed < SPEED_FROM + SPEED) frame = requestAnimationFrame(count);
      };
      count();
    });

  return () => {
    for (const timer of timers) clearTimeout(timer);
    cancelAnimationFrame(frame);
    AudioManager.stopCountUp();
  };
}
