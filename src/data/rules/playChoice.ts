import type { Shuffle } from './learnBatch';

/** Which `count` locations a play round asks: any of the three times as many that were asked longest ago. */
export function choosePlayLocations(
  locations: readonly { id: string; lastPlayed: number }[],
  count: number,
  shuffle: Shuffle,
): string[] {
  const leastRecentFirst = shuffle(locations).sort((a, b) => a.lastPlayed - b.lastPlayed);
  return shuffle(leastRecentFirst.slice(0, 3 * count))
    .slice(0, count)
    .map((location) => location.id);
}
