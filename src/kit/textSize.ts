/** The browser's font size when the player hasn't changed it, in points. */
const USUAL_FONT_SIZE = 16;

/** A font size or line height in points, as a length that follows the system's font size. */
export function textSize(points: number): string {
  return `${Math.round((points / USUAL_FONT_SIZE) * 10000) / 10000}rem`;
}
