import { ResultStatus } from '@/core/enumerations';

interface Tap {
  /** Metres from the target. */
  distance: number;
  /** Whether the answer names a place: a tapped area, an option or a pin. */
  namesPlace: boolean;
  /** Metres within which a tap on no place counts as right. */
  threshold: number;
}

/** Answers up to so many times the distance that still counts as right are close. */
const CLOSE_FACTOR = 3;

/** The result of an answer. If it names a place, it is right or wrong, never close. */
export function gradeAnswer({ distance, namesPlace, threshold }: Tap): ResultStatus {
  const tolerance = namesPlace ? 0 : threshold;
  if (distance <= tolerance) return ResultStatus.RIGHT;
  if (distance <= tolerance * CLOSE_FACTOR) return ResultStatus.CLOSE;
  return namesPlace ? ResultStatus.WRONG : ResultStatus.DISTANCE;
}
