import classes from './effects.module.css';
import { EASE, play, useEntryAnimation } from './useEntryAnimation';

export const SHOCKWAVE_MS = 500;

interface Props {
  x: number;
  y: number;
  color: string;
  /** Diameter at the end, in pixels. */
  size?: number;
  /** ms */
  delay?: number;
  duration?: number;
  onDone?: () => void;
}

/** A ring that grows from a point. */
export function Shockwave({ x, y, color, size = 120, delay = 0, duration = SHOCKWAVE_MS, onDone }: Props) {
  const ref = useEntryAnimation<HTMLElement>(
    (ring) => [
      play(
        ring,
        [
          { scale: 0.2, opacity: 0 },
          { scale: 0.296, opacity: 0.95, offset: 0.12 },
          { scale: 1, opacity: 0 },
        ],
        duration,
        { delay, easing: EASE.outCubic },
      ),
    ],
    onDone,
  );
  const half = size / 2;
  return (
    <i
      ref={ref}
      className={classes.ring}
      style={{ left: x - half, top: y - half, width: size, height: size, borderColor: color }}
    />
  );
}
