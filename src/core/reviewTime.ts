const SECONDS_PER_REVIEW = 15;

/** How long a number of reviews takes, as "1:50": minutes and seconds, to the nearest ten seconds. */
export function estimateTimeFormatted(count: number): string {
  const seconds = Math.round((count * SECONDS_PER_REVIEW) / 10) * 10;
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}

/** The same in whole minutes, at least one. */
export function estimateMinutes(count: number): number {
  return Math.max(1, Math.round((count * SECONDS_PER_REVIEW) / 60));
}
