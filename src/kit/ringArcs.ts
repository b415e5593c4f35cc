/** One arc of a ring: lengths along the circle, clockwise from three o'clock. */
export interface Arc {
  start: number;
  length: number;
  filled: boolean;
}

/** The largest share of the circle that all gaps take together; the arcs are round points then. */
const MOST_GAPS = 0.96;

/**
 * Cuts a circle into one arc a level. Levels below the current one are filled, and of the current one the share that
 * is done. Where the levels leave no room for the gaps, the gaps get smaller.
 */
export function getRingArcs(
  circumference: number,
  numLevels: number,
  currentLevel: number,
  currentLevelProgress: number,
  gapFraction: number,
): Arc[] {
  if (numLevels <= 0) return [];
  const gap = circumference * Math.min(gapFraction, MOST_GAPS / numLevels);
  const length = (circumference - numLevels * gap) / numLevels;
  const arcs: Arc[] = [];
  for (let level = 1; level <= numLevels; level++) {
    const start = (level - 1) * (length + gap);
    arcs.push({ start, length, filled: level < currentLevel });
    if (level === currentLevel && currentLevelProgress > 0) {
      arcs.push({ start, length: length * Math.min(1, currentLevelProgress), filled: true });
    }
  }
  return arcs;
}
