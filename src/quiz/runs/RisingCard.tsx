import type { ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { filled } from '@/kit/filled';
import classes from './RisingCard.module.css';

const { CORNER_RADIUS_TILE, FLOATING_SHADOW, PADDING } = StyleConstants;
/** How far this card continues under the one below it. */
const OVERLAP = 2 * CORNER_RADIUS_TILE;

interface Props {
  color: string;
  /** False hides it behind the card below. */
  isUp?: boolean;
  testID?: string;
  children: ReactNode;
}

/** A card that slides up from behind the card below it. */
export function RisingCard({ color, isUp = true, testID, children }: Props) {
  return (
    <div className={classes.window} style={{ marginBottom: -OVERLAP }}>
      <div
        className={classes.card}
        style={{
          ...FLOATING_SHADOW,
          gap: PADDING.SMALL,
          padding: `${PADDING.SMALL}px ${PADDING.STANDARD}px ${PADDING.SMALL + OVERLAP}px`,
          borderRadius: CORNER_RADIUS_TILE,
          ...filled(color),
        }}
        data-up={isUp}
        data-testid={testID}
      >
        {children}
      </div>
    </div>
  );
}
