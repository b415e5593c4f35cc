import styles from './BouncingDots.module.css';

/** Three dots that jump one after the other while something is loading. */
export function BouncingDots({ size, color }: { size: number; color: string }) {
  return (
    <span className={styles.dots} style={{ width: size, height: size, color }}>
      <i />
      <i />
      <i />
    </span>
  );
}
