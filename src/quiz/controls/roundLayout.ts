import type { CSSProperties } from 'react';
import { GameType, type Orientation } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { getBottomCardClearance, getFloatingCardMargin, getOptionsCardClearance } from '@/map/cardLayout';
import type { Edges } from '@/platform/windowEdges';

const { HEIGHT, PADDING } = StyleConstants;

/**
 * Where score, close button and round buttons stand on the map of a round. `cardHeight` is that of the question's card,
 * which grows with its text.
 */
export function getRoundLayout(
  insets: Edges,
  orientation: Orientation,
  gameType: GameType | undefined,
  cardHeight: number,
) {
  const top = insets.top || PADDING.MEDIUM;
  const left = insets.left || PADDING.MEDIUM;
  const right = insets.right || PADDING.MEDIUM;
  const getClearance = gameType === GameType.OPTIONS ? getOptionsCardClearance : getBottomCardClearance;
  const clearance = Math.max(
    getClearance(insets, orientation),
    getFloatingCardMargin(insets, orientation) + cardHeight,
  );
  return {
    interface: { position: 'absolute', top, right, bottom: PADDING.MEDIUM, left },
    close: { position: 'absolute', top, left, width: HEIGHT.LARGE_BUTTON, height: HEIGHT.LARGE_BUTTON },
    /** These stand right above the card at the bottom. */
    buttons: {
      position: 'absolute',
      right: 0,
      bottom: clearance,
      display: 'flex',
      flexDirection: 'column',
      alignItems: 'flex-end',
      width: HEIGHT.STACKED_BUTTON + right,
      paddingRight: right,
      paddingBottom: PADDING.MEDIUM,
    },
  } as const satisfies Record<string, CSSProperties>;
}
