import styles from './PaperPlaneAnimation.module.css';

/** A paper plane on its way, for as long as there is nothing to read. */
export function PaperPlaneAnimation() {
  return (
    <svg className={styles.sky} viewBox="0 0 80 80" aria-hidden="true">
      <g fill="none" stroke="#fff" strokeOpacity="0.35" strokeWidth="2" strokeLinecap="round">
        <path className={styles.wind} d="M30 54L4 70" />
        <path className={styles.wind} d="M40 62L18 76" />
      </g>
      <g className={styles.plane}>
        <path fill="#fff" d="M68 14L12 38l16 7z" />
        <path fill="#d7dee6" d="M68 14L28 45l2 17 8-11z" />
        <path fill="#fff" d="M68 14L38 51l14 9z" />
      </g>
    </svg>
  );
}
