import './textSize.css';

/** Nobody has to read less, whatever a style asks for; in points. */
const SMALLEST = 12;

/** The points at which a size shows. */
export const readableSize = (points: number) => Math.max(SMALLEST, points);

/** A font size or line height in points, as a length that follows the system's font size. */
export function textSize(points: number): string {
  return `calc(${Math.round(readableSize(points) * 1000) / 1000} * var(--point, 0.0625rem))`;
}
