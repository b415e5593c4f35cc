/*
 * Draws a hand over a ring as an SVG whose movement is left to the classes of the CSS module, and
 * which aria-hidden keeps away from screen readers.
 */
import styles from './TapAnimation.module.css';

/** A finger that taps, again and again. */
export function TapAnimation() {
  return (
    <svg className={styles.scene} viewBox="0 0 80 80" aria-hidden="true">
      <circle className={styles.ring} cx="32" cy="24" r="18" fill="none" stroke="#fbbd0f" strokeWidth="4" />
      <path
        className={styles.hand}
        d="M27 25a5 5 0 0 1 10 0v17l2-1a5 5 0 0 1 8 2l1 1a5 5 0 0 1 8 2l1 1a5 5 0 0 1 7 5v9c0 9-6 16-15 16h-6c-6 0-10-3-13-8L18 53c-3-5 4-10 8-5l1 2z"
        fill="#fff"
        stroke="#27303b"
        strokeWidth="2.5"
        strokeLinejoin="round"
      />
    </svg>
  );
}
