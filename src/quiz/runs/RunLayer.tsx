import type { CSSProperties, ReactNode } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { useSafeArea } from '@/kit/hooks/useSafeArea';
import type { Edges } from '@/platform/windowEdges';
import classes from './RunLayer.module.css';
import { useCardsBesideMap } from './useCardsBesideMap';

const { HEIGHT, MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;

/** Places over the map of a run. Touches beside their content reach the map. */
const PLACES = {
  /** Beside the close button, which it never covers. */
  hud: ({ top, right, left }: Edges): CSSProperties => ({
    top: top + PADDING.STANDARD,
    right: right + PADDING.STANDARD,
    maxWidth: `calc(100% - ${left + right + 2 * PADDING.STANDARD + HEIGHT.LARGE_BUTTON + PADDING.SMALL}px)`,
  }),
  /** Above the question. */
  next: ({ right }: Edges, above = 0): CSSProperties => ({
    right: right + PADDING.STANDARD,
    bottom: above + PADDING.STANDARD,
  }),
  /** The cards before and after a run, one on top of the other. In a low window they stand beside the map. */
  cards: ({ left, right, bottom }: Edges): CSSProperties => ({
    left: left + PADDING.MEDIUM,
    right: right + PADDING.MEDIUM,
    bottom: bottom + PADDING.MEDIUM,
  }),
  cardsBesideMap: ({ right, bottom }: Edges): CSSProperties => ({
    right: right + PADDING.MEDIUM,
    bottom: bottom + PADDING.MEDIUM,
    width: `min(45%, ${MAIN_CONTENT_WIDTH}px)`,
  }),
};

interface Props {
  place: Exclude<keyof typeof PLACES, 'cardsBesideMap'>;
  /** The height of what it has to stand above, measured from the bottom of the screen. */
  above?: number;
  children: ReactNode;
}

export function RunLayer({ place, above, children }: Props) {
  const insets = useSafeArea();
  const isBeside = useCardsBesideMap();
  const getPlace = PLACES[place === 'cards' && isBeside ? 'cardsBesideMap' : place];
  return (
    <div className={classes.layer} style={getPlace(insets, above)}>
      {children}
    </div>
  );
}
