import styles from './BouncingDots.module.css';

interface Props {
  size: number;
  /** By default the colour of the text around it. */
  color?: string;
}

/** Three dots that jump one after the other while something is loading. */
export function BouncingDots({ size, color }: Props) {
  return (
    <span className={styles.dots} style={{ width: size, height: size, color }}>
      <i />
      <i />
      <i />
    </span>
  );
}
