/** How much of a cut item has to show and to be missing, so that it looks cut. */
const SHARE = 0.3;
const MOST = 60;

/** The share of the item at the end of the room that is in sight; null when all items fit. */
export function getCutShare(widths: readonly number[], room: number, spare: number): number | null {
  let left = room;
  for (const width of widths) {
    if (left < width + spare) return left / (width + spare);
    left -= width + spare;
  }
  return null;
}

/** The points to add to each item of a row, so that the edge of the room clearly cuts one of them. */
export function getSpareWidth(widths: readonly number[], room: number): number {
  for (let spare = 0; spare < MOST; spare++) {
    const share = getCutShare(widths, room, spare);
    if (share === null || (share >= SHARE && share <= 1 - SHARE)) return spare;
  }
  return 0;
}
