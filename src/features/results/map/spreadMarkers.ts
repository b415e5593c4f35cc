/** Where a marker points, and the size of the boxes that stand on that point. */
export interface StandingMarker {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Points on either side of its middle that a marker's needle needs under its boxes. */
const NEEDLE = 12;
/** What is tried, from far left to far right. */
const SHIFTS = [-1, -0.5, 0, 0.5, 1];
/** What a shift by a point must uncover to be worth it, in square points. */
const PRICE = 4;
/** Each marker makes room for the others so many times. */
const PASSES = 4;

const share = (from: number, to: number, otherFrom: number, otherTo: number) =>
  Math.max(0, Math.min(to, otherTo) - Math.max(from, otherFrom));

/**
 * How far the boxes of each marker move aside, in points, so that as little as possible of them is hidden: by each other
 * or beyond the edges of a map of some width.
 */
export function spreadMarkers(markers: readonly StandingMarker[], mapWidth: number): number[] {
  const shifts = markers.map(() => 0);

  const getCost = (moved: number, shift: number): number => {
    const { x, y, width, height } = markers[moved];
    const left = x + shift - width / 2;
    const beyond = width - share(left, left + width, 0, mapWidth);
    return markers.reduce(
      (cost, other, i) => {
        if (i === moved) return cost;
        const otherLeft = other.x + shifts[i] - other.width / 2;
        const covered = share(left, left + width, otherLeft, otherLeft + other.width);
        return cost + covered * share(y - height, y, other.y - other.height, other.y);
      },
      Math.abs(shift) * PRICE + beyond * height,
    );
  };

  for (let pass = 0; pass < PASSES; pass++) {
    markers.forEach(({ width }, i) => {
      const farthest = Math.max(width / 2 - NEEDLE, 0);
      const choices = SHIFTS.map((part) => part * farthest);
      shifts[i] = choices.reduce(
        (best, choice) => (getCost(i, choice) < getCost(i, best) ? choice : best),
        0,
      );
    });
  }
  return shifts;
}
