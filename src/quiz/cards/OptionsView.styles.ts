/*
 * Builds the inline styles for the card of answer options from the safe area, the orientation and
 * the number of options per row. `OptionsView` memoizes the result on these three values and
 * spreads its callers' own styles over the container, card and button. The container and the
 * card's least height come from the map's card layout.
 */
import type { CSSProperties } from 'react';
import { Orientation } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { getFloatingCardContainer, getOptionsCardMinHeight } from '@/map/cardLayout';
import type { Edges } from '@/platform/windowEdges';

const {
  COLORS,
  CORNER_RADIUS,
  CORNER_RADIUS_BOTTOM_SHEET,
  CORNER_RADIUS_LARGE,
  FLOATING_SHADOW,
  HEIGHT,
  MAIN_CONTENT_WIDTH,
  PADDING,
  TOUCH_SIZE,
} = StyleConstants;

/**
 * Each cell takes `100 / perRow` percent of the width: 50% by default when upright, 25% otherwise,
 * and a third for 3. Only a missing `perRow` gets the default; 0 would give no valid width.
 */
export function getStyles(insets: Edges, orientation: Orientation, perRow?: number) {
  const isUpright = orientation === Orientation.PORTRAIT;
  // The cell's padding also depends on this height: it fills a lower button up to `TOUCH_SIZE`.
  // With a touch size of 48 and a height of 36, it would be 6px above and below, but it never
  // drops under `PADDING.TINY`.
  const height = isUpright ? HEIGHT.LARGE_BUTTON : HEIGHT.BUTTON;
  // `plane` and `question` are placed against the card and `sign` against its cell, so those two
  // must stay `relative`. The question's tab stands above the card and overlaps its upper edge by
  // `PADDING.TINY`.
  return {
    container: getFloatingCardContainer(insets, orientation),
    card: {
      ...FLOATING_SHADOW,
      position: 'relative',
      display: 'flex',
      flexDirection: 'column',
      justifyContent: 'center',
      width: '100%',
      maxWidth: isUpright ? MAIN_CONTENT_WIDTH : undefined,
      minHeight: getOptionsCardMinHeight(orientation),
      padding: PADDING.TINY,
      borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
      backgroundColor: COLORS.DARK_OVERLAY,
      pointerEvents: 'auto',
    },
    plane: {
      position: 'absolute',
      inset: 0,
      display: 'grid',
      placeContent: 'center',
      pointerEvents: 'none',
    },
    question: {
      position: 'absolute',
      top: PADDING.TINY - HEIGHT.BADGE,
      left: PADDING.MEDIUM,
      display: 'flex',
      alignItems: 'center',
      maxWidth: `calc(100% - ${2 * PADDING.MEDIUM}px)`,
      height: HEIGHT.BADGE,
      padding: `0 ${PADDING.SMALL}px`,
      borderRadius: `${CORNER_RADIUS}px ${CORNER_RADIUS}px 0 0`,
      backgroundColor: styleUtils.lighten(COLORS.DARK_BACKGROUND, 10),
    },
    options: { display: 'flex', flexWrap: 'wrap' },
    cell: {
      position: 'relative',
      display: 'flex',
      width: `${100 / (perRow ?? (isUpright ? 2 : 4))}%`,
      padding: `${Math.max(PADDING.TINY, (TOUCH_SIZE - height) / 2)}px ${PADDING.TINY}px`,
    },
    // On the corner, where it covers no letter.
    sign: { position: 'absolute', top: -PADDING.TINY / 2, right: -PADDING.TINY / 2, pointerEvents: 'none' },
    // Nothing is cut off at its edge, since it takes touches beyond it.
    button: {
      display: 'flex',
      alignItems: 'center',
      justifyContent: 'center',
      width: '100%',
      minHeight: height,
      borderRadius: CORNER_RADIUS_LARGE,
    },
    flag: { flex: 'none', margin: PADDING.SMALL, border: `1px solid ${COLORS.WHITE}` },
    texts: { flex: '0 1 auto', minWidth: 0, padding: `0 ${PADDING.SMALL}px` },
    title: { lineHeight: '1.15' },
    detail: {
      display: 'flex',
      alignItems: 'center',
      justifyContent: 'center',
      gap: PADDING.TINY,
      padding: `0 ${PADDING.TINY}px`,
      borderRadius: CORNER_RADIUS,
    },
  } as const satisfies Record<string, CSSProperties>;
}
