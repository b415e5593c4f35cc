/*
 * Turns the options of a prompt into the inline styles of its nested elements. It is a pure
 * function that returns new objects on each call.
 */
import type { CSSProperties } from 'react';
import { StyleConstants, scaled } from '@/core/look/StyleConstants';

const { COLORS, CORNER_RADIUS_TILE, PADDING } = StyleConstants;

interface Options {
  narrow?: boolean;
  disableScrollView?: boolean;
  noPadding?: boolean;
  front?: boolean;
}

export function getStyles({ narrow, disableScrollView, noPadding, front }: Options) {
  // Adds the safe area to the normal padding: 16px and an inset of 44px give 60px, and without an
  // inset 16px remain.
  const side = (edge: 'left' | 'right') => `calc(${PADDING.STANDARD}px + env(safe-area-inset-${edge}, 0px))`;
  return {
    overlay: { zIndex: front ? 60 : 50 },
    scroller: { overflowY: disableScrollView ? 'hidden' : 'auto' },
    content: { padding: `${PADDING.STANDARD}px ${side('right')} ${PADDING.STANDARD}px ${side('left')}` },
    card: {
      maxWidth: scaled(narrow ? 260 : 400),
      borderRadius: CORNER_RADIUS_TILE,
      backgroundColor: COLORS.WHITE,
    },
    frame: { padding: PADDING.MEDIUM },
    body: { padding: noPadding ? 0 : PADDING.MEDIUM },
  } satisfies Record<string, CSSProperties>;
}
