import type { CSSProperties, ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useRunAnimation } from './useRunAnimation';

interface Props {
  size: number;
  strokeWidth: number;
  /** The time in which the ring empties. */
  durationMs: number;
  /** False shows only the control, without the ring. */
  active: boolean;
  color?: string;
  trackColor?: string;
  /** The control inside of the ring. */
  children?: ReactNode;
}

/** The arc begins at the top. */
const drawing: CSSProperties = {
  position: 'absolute',
  inset: 0,
  rotate: '-90deg',
  pointerEvents: 'none',
};

/** A ring that empties around a button which will press itself. It only shows the time; the caller runs the timer. */
export function CountdownRing({ size, strokeWidth, durationMs, active, children, ...colors }: Props) {
  const { color = StyleConstants.COLORS.WHITE, trackColor = 'rgba(255, 255, 255, 0.3)' } = colors;
  const radius = (size - strokeWidth) / 2;
  const length = 2 * Math.PI * radius;
  const arc = useRunAnimation<SVGCircleElement>(
    [{ strokeDashoffset: 0 }, { strokeDashoffset: length }],
    durationMs,
    active,
  );
  const circle = { cx: size / 2, cy: size / 2, r: radius, fill: 'none', strokeWidth };
  return (
    <div style={{ position: 'relative', display: 'grid', placeItems: 'center', width: size, height: size }}>
      {children}
      {active && (
        <svg style={drawing} width={size} height={size} aria-hidden="true">
          <circle {...circle} stroke={trackColor} />
          <circle
            {...circle}
            ref={arc}
            stroke={color}
            strokeLinecap="round"
            strokeDasharray={length}
            data-testid="LIC_REVEAL_COUNTDOWN"
          />
        </svg>
      )}
    </div>
  );
}
