const SECONDS_PER_REVIEW = 15;

/** How long some reviews take, as minutes and seconds ("1:50"), rounded to ten seconds. */
export function estimateTimeFormatted(count: number): string {
  const seconds = Math.round((count * SECONDS_PER_REVIEW) / 10) * 10;
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}

/** How long some reviews take in whole minutes, at least one. */
export function estimateMinutes(count: number): number {
  return Math.max(1, Math.round((count * SECONDS_PER_REVIEW) / 60));
}
