import type { CSSProperties, ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useRunAnimation } from './useRunAnimation';

interface Props {
  size: number;
  strokeWidth: number;
  /** Time until it is empty. */
  durationMs: number;
  /** False takes the ring away and leaves the control in it. */
  active: boolean;
  color?: string;
  trackColor?: string;
  /** The control in the middle. */
  children?: ReactNode;
}

/** The arc begins at the top. */
const drawing: CSSProperties = {
  position: 'absolute',
  inset: 0,
  rotate: '-90deg',
  pointerEvents: 'none',
};

/** Empties around a button that will press itself. It only shows the time; the caller's timer acts. */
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
