/** An arc of a ring. Positions on the circle are measured clockwise from three o'clock. */
export interface Arc {
  start: number;
  length: number;
  filled: boolean;
}

/** The gaps take at most this part of the circle. The arcs then are only dots. */
const MOST_GAPS = 0.96;

/**
 * Divides a circle into an arc for each level. Completed levels are filled, and the current one by its completed part.
 * The gaps shrink when there are too many levels.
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
