import { StyleConstants } from '@/core/StyleConstants';
import styles from './ProgressBar.module.css';

/** An empty bar still shows a stub, in per cent. */
const STUB = 3;

interface Props {
  /** 0 to 100. */
  percentage: number;
  color: string;
  height: number;
  /** Shows the bare share: no stub, no movement. */
  isStill?: boolean;
}

/** How far something is. */
export function ProgressBar({ percentage, color, height, isStill = false }: Props) {
  const stub = isStill ? 0 : STUB;
  const filled = stub + (Math.min(Math.max(percentage, 0), 100) / 100) * (100 - stub);
  return (
    <div className={styles.track} style={{ height, backgroundColor: StyleConstants.COLORS.FAINT_WHITE }}>
      <div
        className={isStill ? styles.fill : `${styles.fill} ${styles.moving}`}
        style={{ backgroundColor: color, transform: `translateX(${filled - 100}%)` }}
      />
    </div>
  );
}
