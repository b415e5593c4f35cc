import './textSize.css';

/** The smallest size of any text, in points. */
const SMALLEST = 12;

/** Converts a size in points to a CSS length that follows the system's font size. */
export function textSize(points: number): string {
  return `calc(${Math.max(SMALLEST, Math.round(points * 1000) / 1000)} * var(--point, 0.0625rem))`;
}
