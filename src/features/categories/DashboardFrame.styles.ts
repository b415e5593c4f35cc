import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { COLORS, HEIGHT, MAIN_CONTENT_WIDTH, PADDING, TOUCH_SIZE } = StyleConstants;

/** In a low window the map lies beside the category, so that the region is large and nothing covers it. */
export const getMapPlace = (isBeside: boolean): CSSProperties => ({
  position: 'absolute',
  inset: isBeside ? '0 0 0 50%' : 0,
});

/** A low window has the category on the left, and the map, the settings and the start button on the right. */
export function getStyles(insets: Edges, isLow: boolean) {
  const top = insets.top || PADDING.MEDIUM;
  return {
    screen: {
      position: 'relative',
      width: '100%',
      height: '100%',
      overflow: 'hidden',
      background: `linear-gradient(${COLORS.WELCOME_GRADIENT_TOP}, ${COLORS.WELCOME_GRADIENT_BOTTOM})`,
    },
    overlay: { position: 'absolute', inset: 0, touchAction: 'pinch-zoom' },
    top: {
      position: 'absolute',
      inset: isLow ? '0 50% auto 0' : '0 0 auto',
      // Sheets and panels that open from the bottom panel lie above it.
      zIndex: 0,
      display: 'flex',
      flexDirection: 'column',
      alignItems: 'center',
      gap: PADDING.SMALL,
      padding: `${top}px ${(!isLow && insets.right) || PADDING.MEDIUM}px 0 ${insets.left || PADDING.MEDIUM}px`,
      pointerEvents: 'none',
    },
    topRow: { display: 'flex', gap: PADDING.SMALL, width: '100%', maxWidth: MAIN_CONTENT_WIDTH },
    /** Above the next elements, since its drawer covers them. */
    header: { position: 'relative', zIndex: 1, display: 'flex', justifyContent: 'center', width: '100%' },
    main: { display: 'flex', alignItems: 'flex-start', width: '100%', maxWidth: MAIN_CONTENT_WIDTH },
    bottom: {
      position: 'absolute',
      inset: isLow ? 'auto 0 0 50%' : 'auto 0 0',
      zIndex: 0,
      display: 'flex',
      flexDirection: 'column',
      alignItems: 'center',
      // The pills take touches above and below their edges.
      gap: Math.max(PADDING.SMALL, (TOUCH_SIZE - HEIGHT.BUTTON) / 2),
      padding: `0 ${insets.right || PADDING.STANDARD}px 0 ${(!isLow && insets.left) || PADDING.STANDARD}px`,
      pointerEvents: 'none',
    },
  } as const satisfies Record<string, CSSProperties>;
}
