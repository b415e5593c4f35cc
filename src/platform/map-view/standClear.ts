/** The area that a marker covers at its place, in points. */
export interface Footprint {
  /** The middle of its lower edge. */
  x: number;
  y: number;
  width: number;
  height: number;
  /** Other markers move out of its way. */
  isFirst?: boolean;
}

/** How far a marker is moved sideways and upwards from its place. */
export interface Shift {
  slide: number;
  lift: number;
}

/** The space between two markers. */
const GAP = 2;
/** A marker always covers so much on each side of its place, so that its needle has room. */
const FOOTHOLD = 14;
/** How far a marker can move down over its place when its upper part would be outside of the view. */
const SINK = 24;
/** The cost of each point to the side and outside of the view, compared with a point upwards. */
const COST = { slide: 0.1, outside: 4 };

/** Finds the markers that would cover an earlier one and have to be hidden. */
export function findCovering(markers: readonly Footprint[]): boolean[] {
  const shown: Footprint[] = [];
  return markers.map((marker) => {
    const isCovering = shown.some(
      (other) =>
        Math.abs(other.x - marker.x) < (other.width + marker.width) / 2 &&
        other.y - other.height < marker.y &&
        marker.y - marker.height < other.y,
    );
    if (!isCovering) shown.push(marker);
    return isCovering;
  });
}

/**
 * Finds positions at which no marker covers another or lies under a control. Markers don't move out of the view to make way.
 */
export function standClear(
  markers: readonly Footprint[],
  viewWidth: number,
  controls: readonly Footprint[] = [],
): Shift[] {
  const polite = arrange(markers, viewWidth, controls, ({ isFirst = false }) => Number(isFirst));
  const plain = arrange(markers, viewWidth, controls, () => 0);
  return getHidden(markers, plain) < getHidden(markers, polite) ? plain : polite;
}

/** How much of all markers is above the view. */
const getHidden = (markers: readonly Footprint[], shifts: readonly Shift[]) =>
  markers.reduce((sum, { y, height }, i) => sum + (y < 0 ? 0 : Math.max(0, height + shifts[i].lift - y)), 0);

/**
 * Places markers one by one: those with the highest rank first, then from front to back. Each moves sideways or upwards
 * until it covers none of the earlier ones.
 */
function arrange(
  markers: readonly Footprint[],
  viewWidth: number,
  controls: readonly Footprint[],
  rank: (marker: Footprint) => number,
): Shift[] {
  const shifts = markers.map(() => ({ slide: 0, lift: 0 }));
  const placed = [...controls];
  const order = markers
    .map((_, i) => i)
    .sort((a, b) => rank(markers[b]) - rank(markers[a]) || markers[b].y - markers[a].y);
  for (const i of order) {
    const marker = markers[i];
    const reach = Math.max(0, marker.width / 2 - FOOTHOLD);
    const choices = [0, reach / 2, -reach / 2, reach, -reach].map((slide) => {
      const x = marker.x + slide;
      const lift = getLift({ ...marker, x }, placed);
      const outside = Math.max(0, marker.width / 2 - x, x + marker.width / 2 - viewWidth);
      return { slide, lift, cost: lift + Math.abs(slide) * COST.slide + outside * COST.outside };
    });
    const { slide, lift } = choices.reduce((best, choice) => (choice.cost < best.cost ? choice : best));
    shifts[i] = { slide, lift };
    placed.push({ ...marker, x: marker.x + slide, y: marker.y - lift });
  }
  return shifts.map((shift, i) => sink(markers[i], shift, placed));
}

/** Moves a marker down if its upper part is outside of the view and nothing is below it. */
function sink(marker: Footprint, shift: Shift, placed: readonly Footprint[]): Shift {
  const { x, y, width, height } = marker;
  const depth = Math.min(SINK, height - y);
  if (y < 0 || shift.lift > 0 || depth <= 0) return shift;
  const isFree = placed.every(
    (other) =>
      Math.abs(other.x - x - shift.slide) >= (other.width + width) / 2 ||
      other.y <= y ||
      other.y - other.height > y + depth,
  );
  return isFree ? { ...shift, lift: -depth } : shift;
}

/** How far a marker has to move up to cover none of the others. */
function getLift({ x, y, width, height }: Footprint, others: readonly Footprint[]): number {
  let bottom = y;
  // From bottom to top, to find the lowest gap that is large enough.
  for (const other of others.toSorted((a, b) => b.y - a.y)) {
    const isBeside = Math.abs(other.x - x) >= (other.width + width) / 2 + GAP;
    const top = other.y - other.height;
    if (!isBeside && bottom > top - GAP && bottom - height < other.y + GAP) bottom = top - GAP;
  }
  return y - bottom;
}
