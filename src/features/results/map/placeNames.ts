import { ResultStatus } from '@/core/enumerations';

/** Where a name points, and the size of its box, which stands on that point. */
export interface StandingName {
  x: number;
  y: number;
  width: number;
  height: number;
  resultStatus?: ResultStatus | null;
  /** Metres. */
  distance?: number | null;
}

/** Points on either side of its middle that a name's needle needs under the box. */
const NEEDLE = 12;
/** Shares of the way that a box can move aside, in the order in which they are tried. */
const SHIFTS = [0, -0.5, 0.5, -1, 1];
/** Points between two names. */
const GAP = 2;

/** There is the most to learn from the first. */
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
 * How far the box of each name moves aside, in points, so that none touches another one or the edges of a map of some
 * width. Null for those without room: the worse answer keeps its name.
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
