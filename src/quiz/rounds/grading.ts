import { ResultStatus } from '@/core/enumerations';

interface Tap {
  /** Metres from the target. */
  distance: number;
  /** The answer names a place: a tapped area, an option or a pin. */
  namesPlace: boolean;
  /** Metres within which a bare tap counts as right; three times as far is close. */
  threshold: number;
}

/** How far a close answer may lie from the target, in thresholds. */
const CLOSE_FACTOR = 3;

/** The result of an answer. One that names a place is right or wrong, never close. */
export function gradeAnswer({ distance, namesPlace, threshold }: Tap): ResultStatus {
  const tolerance = namesPlace ? 0 : threshold;
  if (distance <= tolerance) return ResultStatus.RIGHT;
  if (distance <= tolerance * CLOSE_FACTOR) return ResultStatus.CLOSE;
  return namesPlace ? ResultStatus.WRONG : ResultStatus.DISTANCE;
}
