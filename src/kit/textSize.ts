import './textSize.css';

/** Nobody has to read less, whatever a style asks for; in points. */
const SMALLEST = 12;

/** A font size or line height in points, as a length that follows the system's font size. */
export function textSize(points: number): string {
  return `calc(${Math.max(SMALLEST, Math.round(points * 1000) / 1000)} * var(--point, 0.0625rem))`;
}
