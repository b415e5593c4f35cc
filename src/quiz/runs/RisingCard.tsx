import type { ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { StyledTextNew } from '@/kit/StyledTextNew';
import classes from './RisingCard.module.css';

const { COLORS, CORNER_RADIUS_TILE, FLOATING_SHADOW, PADDING } = StyleConstants;
/** How far it reaches under the card below it. */
const OVERLAP = 2 * CORNER_RADIUS_TILE;

interface Props {
  color: string;
  /** False hides it behind the card below. */
  isUp?: boolean;
  className?: string;
  testID?: string;
  children: ReactNode;
}

/** Comes up from behind the card that follows it. */
export function RisingCard({ color, isUp = true, className = '', testID, children }: Props) {
  return (
    <div className={classes.window} style={{ marginBottom: -OVERLAP }}>
      <div
        className={`${classes.card} ${className}`}
        style={{
          ...FLOATING_SHADOW,
          gap: PADDING.SMALL,
          padding: `${PADDING.SMALL}px ${PADDING.STANDARD}px ${PADDING.SMALL + OVERLAP}px`,
          borderRadius: CORNER_RADIUS_TILE,
          backgroundColor: color,
        }}
        data-up={isUp}
        data-testid={testID}
      >
        {children}
      </div>
    </div>
  );
}

/** Crowns the result of a run that nobody has beaten yet. */
export function NewBestCard({ text }: { text: string }) {
  return (
    <RisingCard color={COLORS.GOLD} className={classes.late}>
      <StyledTextNew bold center size="m" color={COLORS.DARK_OVERLAY}>
        {text}
      </StyledTextNew>
    </RisingCard>
  );
}
