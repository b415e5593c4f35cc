/*
 * Renders a dark, rounded pill with a title and a value in one row and a progress bar below them.
 * The caller supplies both the text and the percentage, so nothing here derives one from the
 * other. The pill's only own state is its scale and the last `reached` number, which together
 * drive a short swell.
 */
import { animate, motion, useMotionValue, useReducedMotion } from 'motion/react';
import { type CSSProperties, useEffect, useRef } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { ProgressBar } from '@/kit/ProgressBar';
import { StyledTextNew } from '@/kit/StyledTextNew';

const { COLORS, HEIGHT, PADDING } = StyleConstants;

export const BAR_HEIGHT = 5;

export const pillStyle: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  justifyContent: 'center',
  gap: PADDING.TINY,
  minHeight: HEIGHT.LARGE_BUTTON,
  padding: `${PADDING.TINY}px ${PADDING.STANDARD}px ${PADDING.SMALL}px`,
  borderRadius: HEIGHT.LARGE_BUTTON / 2,
  backgroundColor: COLORS.DARK_OVERLAY,
};

const row: CSSProperties = {
  display: 'flex',
  alignItems: 'baseline',
  justifyContent: 'space-between',
  gap: PADDING.SMALL,
};

interface Props {
  title: string;
  titleColor?: string;
  value: string;
  valueColor?: string;
  percentage: number;
  color?: string;
  /** The pill swells a little when this number rises, but not from 0. */
  reached?: number;
  /** The bar shows the exact share without moving. */
  isStill?: boolean;
}

/** A label, the progress as text, and the same as a bar. */
export function ProgressPill({ reached = 0, color = COLORS.PRIMARY, ...props }: Props) {
  const scale = useMotionValue(1);
  const reduced = useReducedMotion();
  // A ref and not state, since a change of it must not cause a render. It starts at 0, so the
  // first effect only stores the number: opening with 3 doesn't swell, a later 4 does.
  const before = useRef(0);
  useEffect(() => {
    // Compare before the next line overwrites the old number. Equal or falling numbers don't
    // swell, nor does a step from 0 to 1.
    const hasGrown = before.current > 0 && reached > before.current;
    before.current = reached;
    // The number is stored even when reduced motion is on, so switching that off later doesn't
    // replay an old rise.
    if (hasGrown && !reduced) animate(scale, [1, 1.05, 1], { duration: 0.3 });
  }, [reached, reduced, scale]);

  return (
    <motion.div style={{ ...pillStyle, scale }}>
      <div style={row}>
        <StyledTextNew size="s" numberOfLines={1} color={props.titleColor ?? COLORS.DIMMED_WHITE}>
          {props.title}
        </StyledTextNew>
        <StyledTextNew size="m" bold color={props.valueColor} style={{ flexShrink: 0 }}>
          {props.value}
        </StyledTextNew>
      </div>
      <ProgressBar
        percentage={props.percentage}
        color={color}
        height={BAR_HEIGHT}
        movement={props.isStill ? undefined : 'live'}
      />
    </motion.div>
  );
}
