import styles from './PaperPlaneAnimation.module.css';

/** A paper plane on its way, for as long as there is nothing to read. */
export function PaperPlaneAnimation() {
  return (
    <svg className={styles.sky} viewBox="0 0 80 80" aria-hidden="true">
      <path className={styles.trail} d="M25 54C17 56 13 61 11 67S4 77-3 78" />
      <g className={styles.plane}>
        <path fill="#f7fbff" stroke="#f7fbff" d="M72 13L9 36l19 10z" />
        <path fill="#8fabc4" stroke="#8fabc4" d="M72 13L28 46l4 18 9-10z" />
        <path fill="#e2eef8" stroke="#e2eef8" d="M72 13L38 51l21 13z" />
      </g>
    </svg>
  );
}
