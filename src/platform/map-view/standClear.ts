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
/** What a point beside the place and one outside of the view count, in points of height. */
const COST = { slide: 0.1, outside: 4 };

/** Where markers have to stand to cover no other: the front ones first, those behind slide aside or rise over them. */
export function standClear(markers: readonly Footprint[], viewWidth: number): Shift[] {
  const shifts = markers.map(() => ({ slide: 0, lift: 0 }));
  const placed: Footprint[] = [];
  const rank = ({ isFirst = false }: Footprint) => Number(isFirst);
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
  return shifts;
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
