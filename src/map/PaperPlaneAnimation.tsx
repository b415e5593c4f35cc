import styles from './PaperPlaneAnimation.module.css';

/** A flying paper plane, shown while a card has no content. It fits into the lowest card. */
export function PaperPlaneAnimation() {
  return (
    <svg className={styles.sky} viewBox="0 0 80 80" aria-hidden="true">
      <path className={styles.trail} d="M20 46Q6 50-8 45T-38 45T-68 45" />
      <circle className={styles.curl} cx="40" cy="35" r="11" />
      <g className={styles.loop}>
        <g className={styles.plane}>
          <path fill="#f7fbff" stroke="#f7fbff" d="M59 43.500L22 38l8 9.500z" />
          <path fill="#8fabc4" stroke="#8fabc4" d="M59 43.500L30 47.500l-1 10 7-3.500z" />
          <path fill="#e2eef8" stroke="#e2eef8" d="M59 43.500L35 49.500l8 11z" />
        </g>
      </g>
    </svg>
  );
}
