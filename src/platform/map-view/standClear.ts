/** What a marker covers when it stands on its place, in points of the view. */
export interface Footprint {
  /** The middle of its lower edge. */
  x: number;
  y: number;
  width: number;
  height: number;
  /** The others make way for it. */
  isFirst?: boolean;
}

/** How far a marker stands beside its place and above it. */
export interface Shift {
  slide: number;
  lift: number;
}

/** Between two markers. */
const GAP = 2;
/** So much of a marker stays on each side of its place, for the needle. */
const FOOTHOLD = 14;
/** So far a marker sinks over its place, to show its upper part. */
const SINK = 24;
/** What a point beside the place and one outside of the view count, in points of height. */
const COST = { slide: 0.1, outside: 4 };

/** Which of these markers would cover one that comes before it, and so give way. */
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

/** Where markers have to stand to cover no other. Nobody makes way to where nothing shows it any more. */
export function standClear(markers: readonly Footprint[], viewWidth: number): Shift[] {
  const polite = arrange(markers, viewWidth, ({ isFirst = false }) => Number(isFirst));
  const plain = arrange(markers, viewWidth, () => 0);
  return getHidden(markers, plain) < getHidden(markers, polite) ? plain : polite;
}

/** How much of the markers is above the view. */
const getHidden = (markers: readonly Footprint[], shifts: readonly Shift[]) =>
  markers.reduce((sum, { y, height }, i) => sum + (y < 0 ? 0 : Math.max(0, height + shifts[i].lift - y)), 0);

/** By rank, then the front ones first: those behind slide aside or rise over them. */
function arrange(
  markers: readonly Footprint[],
  viewWidth: number,
  rank: (marker: Footprint) => number,
): Shift[] {
  const shifts = markers.map(() => ({ slide: 0, lift: 0 }));
  const placed: Footprint[] = [];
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

/** A marker on its place that is too tall for the view comes down a little, where nobody stands below it. */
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

/** How far a marker has to rise until it covers none of the others. */
function getLift({ x, y, width, height }: Footprint, others: readonly Footprint[]): number {
  let bottom = y;
  // From below upwards, so that it takes the first gap that is large enough.
  for (const other of others.toSorted((a, b) => b.y - a.y)) {
    const isBeside = Math.abs(other.x - x) >= (other.width + width) / 2 + GAP;
    const top = other.y - other.height;
    if (!isBeside && bottom > top - GAP && bottom - height < other.y + GAP) bottom = top - GAP;
  }
  return y - bottom;
}
