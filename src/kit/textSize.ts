import './textSize.css';

/** A font size or line height in points, as a length that follows the system's font size. */
export function textSize(points: number): string {
  return `calc(${Math.round(points * 1000) / 1000} * var(--point, 0.0625rem))`;
}
