/*
 * Holds the styles that score views share: the outer column and panel, and the boxes, headings and
 * cells inside them.
 */
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';

const { COLORS, CORNER_RADIUS_LARGE, GAME, HEIGHT, PADDING } = StyleConstants;

/**
 * The base of box, heading and cells, which gives them the same minimum height. They spread it
 * first, so their own entries win, as `stretch` does in `cells`.
 */
const row: CSSProperties = {
  display: 'flex',
  alignItems: 'center',
  minHeight: HEIGHT.SMALL_BUTTON,
};

/**
 * `satisfies` checks each entry as CSS, while `as const` keeps the exact keys, so a misspelt style
 * name fails to compile.
 */
export const scoreStyles = {
  /** Boxes below each other at the right edge of the screen. */
  column: {
    display: 'flex',
    flexDirection: 'column',
    gap: PADDING.SMALL,
    width: GAME.SCORE_VIEW_WIDTH,
    marginLeft: 'auto',
  },
  panel: {
    display: 'flex',
    flexDirection: 'column',
    overflow: 'hidden',
    borderRadius: CORNER_RADIUS_LARGE,
    backgroundColor: COLORS.DARK_OVERLAY,
  },
  box: { ...row, justifyContent: 'space-between', gap: PADDING.SMALL, padding: `0 ${PADDING.MEDIUM}px` },
  /** A box outside of the panel. */
  pill: { borderRadius: HEIGHT.SMALL_BUTTON / 2 },
  heading: { ...row, padding: `0 ${PADDING.MEDIUM}px` },
  cells: { ...row, alignItems: 'stretch' },
  cell: { flex: 1, minWidth: 0, display: 'grid', placeContent: 'center', padding: `0 ${PADDING.TINY}px` },
  star: { display: 'block', height: HEIGHT.TEXT },
} as const satisfies Record<string, CSSProperties>;
