import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';

const { COLORS, CORNER_RADIUS_BOTTOM_SHEET, FLOATING_SHADOW, PADDING } = StyleConstants;

/** Styles that all cards of the lobby use. */
export const lobbyStyles = {
  card: {
    ...FLOATING_SHADOW,
    overflow: 'hidden',
    padding: PADDING.MEDIUM,
    borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
    backgroundColor: COLORS.WHITE,
  },
} as const satisfies Record<string, CSSProperties>;
