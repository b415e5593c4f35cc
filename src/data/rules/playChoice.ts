import type { Shuffle } from './learnBatch';

/**
 * Chooses the places of a play round by chance among those that were asked longest ago, of which it considers three
 * times as many as it needs.
 */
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
