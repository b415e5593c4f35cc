const FIRST_LEVEL_SIZE = 5;
const LARGEST_LEVEL_SIZE = 10;

/** How many locations each level holds: 5, 6, 7 up to 10. A rest too small for a level joins the one before. */
export function levelSizes(locationCount: number): number[] {
  const sizes: number[] = [];
  for (let left = locationCount; left > 0; left -= sizes[sizes.length - 1]) {
    sizes.push(Math.min(FIRST_LEVEL_SIZE + sizes.length, LARGEST_LEVEL_SIZE, left));
  }
  const last = sizes[sizes.length - 1];
  if (sizes.length > 1 && last < FIRST_LEVEL_SIZE) {
    sizes.pop();
    sizes[sizes.length - 1] += last;
  }
  return sizes;
}

/** Which places of the ranking make up a level: from `start` up to, but not including, `end`. */
export function levelBounds(sizes: readonly number[], level: number): { start: number; end: number } {
  const start = sizes.slice(0, level - 1).reduce((sum, size) => sum + size, 0);
  return { start, end: start + (sizes[level - 1] ?? 0) };
}

/** The level of the nth location of the ranking, counted from 1; one more than there are levels beyond the end. */
export function levelOfLocation(sizes: readonly number[], n: number): number {
  let reached = 0;
  const index = sizes.findIndex((size) => {
    reached += size;
    return reached >= n;
  });
  return (index < 0 ? sizes.length : index) + 1;
}
