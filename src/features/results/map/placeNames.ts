import { ResultStatus } from '@/core/enumerations';

/** The place of a name, and the size of its box above that place. */
export interface StandingName {
  x: number;
  y: number;
  width: number;
  height: number;
  resultStatus?: ResultStatus | null;
  /** Metres. */
  distance?: number | null;
}

/** The space that a name's needle needs on either side, in points. */
const NEEDLE = 12;
/** The positions to try, as parts of the greatest possible shift. */
const SHIFTS = [0, -0.5, 0.5, -1, 1];
/** The space between two names, in points. */
const GAP = 2;

/** Wrong answers come first, because players can learn the most from them. */
const WORST_FIRST: readonly (ResultStatus | null | undefined)[] = [
  ResultStatus.WRONG,
  ResultStatus.DISTANCE,
  ResultStatus.CLOSE,
  ResultStatus.NO_RESULT,
  null,
  undefined,
  ResultStatus.RIGHT,
];

function compare(a: StandingName, b: StandingName): number {
  const byStatus = WORST_FIRST.indexOf(a.resultStatus) - WORST_FIRST.indexOf(b.resultStatus);
  return byStatus || (b.distance ?? 0) - (a.distance ?? 0);
}

/**
 * Finds how far the box of each name has to move to the side so that no two overlap, in points. Names without space get
 * null. Worse answers have priority.
 */
export function placeNames(names: readonly StandingName[], mapWidth: number): (number | null)[] {
  const placed: { left: number; right: number; top: number; bottom: number }[] = [];
  const shifts = new Map<StandingName, number>();
  for (const name of names.toSorted(compare)) {
    const { x, y, width, height } = name;
    const farthest = Math.max(width / 2 - NEEDLE, 0);
    for (const share of SHIFTS) {
      const left = x - width / 2 + share * farthest;
      const box = { left, right: left + width, top: y - height, bottom: y };
      const isFree =
        box.left >= 0 &&
        box.right <= mapWidth &&
        placed.every(
          (other) =>
            box.right + GAP <= other.left ||
            other.right + GAP <= box.left ||
            box.bottom + GAP <= other.top ||
            other.bottom + GAP <= box.top,
        );
      if (!isFree) continue;
      placed.push(box);
      shifts.set(name, share * farthest);
      break;
    }
  }
  return names.map((name) => shifts.get(name) ?? null);
}
