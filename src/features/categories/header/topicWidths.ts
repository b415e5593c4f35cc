/** An item looks cut off if at least this share of it is visible, and as much is missing. */
const SHARE = 0.3;
const MOST = 60;

/** The visible share of the last item in the row; null when all items fit. */
export function getCutShare(widths: readonly number[], room: number, spare: number): number | null {
  let left = room;
  for (const width of widths) {
    if (left < width + spare) return left / (width + spare);
    left -= width + spare;
  }
  return null;
}

/** The points to add to each item so that the last visible one looks cut off. */
export function getSpareWidth(widths: readonly number[], room: number): number {
  for (let spare = 0; spare < MOST; spare++) {
    const share = getCutShare(widths, room, spare);
    if (share === null || (share >= SHARE && share <= 1 - SHARE)) return spare;
  }
  return 0;
}
