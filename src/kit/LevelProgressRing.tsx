import { StyleConstants } from '@/core/look/StyleConstants';
import { getRingArcs } from './ringArcs';

interface Props {
  /** Width and height in points. */
  size: number;
  strokeWidth: number;
  numLevels: number;
  /** Counted from 1. Above the last level the ring is full. */
  currentLevel: number;
  /** The completed part of the current level, 0 to 1. */
  currentLevelProgress: number;
  filledColor?: string;
  trackColor?: string;
  /** The part of the circle that stays free after each arc. */
  gapFraction?: number;
}

/** A ring with an arc for each level of a category. */
export function LevelProgressRing({
  size,
  strokeWidth,
  numLevels,
  currentLevel,
  currentLevelProgress,
  filledColor = StyleConstants.COLORS.PRIMARY,
  trackColor = 'rgba(255,255,255,0.15)',
  gapFraction = 0.08,
}: Props) {
  if (numLevels <= 0) return null;
  const radius = (size - strokeWidth) / 2;
  const circumference = 2 * Math.PI * radius;
  const arcs = getRingArcs(circumference, numLevels, currentLevel, currentLevelProgress, gapFraction);
  return (
    <svg
      width={size}
      height={size}
      fill="none"
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      aria-hidden="true"
    >
      {arcs.map(({ start, length, filled }, index) => (
        <circle
          key={index}
          cx={size / 2}
          cy={size / 2}
          r={radius}
          stroke={filled ? filledColor : trackColor}
          strokeDasharray={`${length} ${circumference - length}`}
          strokeDashoffset={-start}
        />
      ))}
    </svg>
  );
}
