import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';

const {
  COLORS,
  CORNER_RADIUS,
  CORNER_RADIUS_BOTTOM_SHEET,
  FLOATING_SHADOW,
  HEIGHT,
  MAIN_CONTENT_WIDTH,
  PADDING,
} = StyleConstants;

/** Half of the triangle's width, in points. */
const POINTER = 6;

/** The small pills above a start button, and the panel that opens over them. */
export const settingPillStyles = {
  row: {
    position: 'relative',
    display: 'flex',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: PADDING.SMALL,
    width: '100%',
    maxWidth: MAIN_CONTENT_WIDTH,
  },
  pill: {
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    gap: PADDING.SMALL,
    minWidth: HEIGHT.LARGE_BUTTON,
    height: HEIGHT.BUTTON,
    padding: `0 ${PADDING.MEDIUM}px`,
    borderRadius: HEIGHT.BUTTON / 2,
    backgroundColor: COLORS.DARK_OVERLAY,
    pointerEvents: 'auto',
  },
  picturePill: { padding: 0, boxShadow: `0 0 0 2px ${COLORS.DARK_OVERLAY}` },
  picture: { width: 52, height: HEIGHT.BUTTON, borderRadius: HEIGHT.BUTTON / 2, objectFit: 'cover' },
  image: { width: 32, height: 20, borderRadius: CORNER_RADIUS },
  /** The triangle between the panel and its pill. */
  pointer: {
    position: 'absolute',
    bottom: `calc(100% + ${PADDING.MEDIUM - POINTER}px)`,
    left: `calc(50% - ${POINTER}px)`,
    border: `${POINTER}px solid transparent`,
    borderTopColor: COLORS.DARK_OVERLAY,
    borderBottomWidth: 0,
  },
  panel: {
    ...FLOATING_SHADOW,
    position: 'absolute',
    right: 0,
    bottom: `calc(100% + ${PADDING.MEDIUM}px)`,
    left: 0,
    padding: PADDING.MEDIUM,
    border: `0.5px solid ${COLORS.BORDER}`,
    borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
    backgroundColor: COLORS.DARK_OVERLAY,
    pointerEvents: 'auto',
  },
  /** Two pictures side by side, just large enough to see the difference. */
  choice: { maxWidth: 240, margin: '0 auto' },
  pins: {
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: `${PADDING.MEDIUM}px ${PADDING.SMALL}px 0`,
  },
} as const satisfies Record<string, CSSProperties>;
