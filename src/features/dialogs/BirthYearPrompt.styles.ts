/*
 * Styles for the year cells and the keypad. The keypad is as wide as three keys and wraps, so
 * twelve equal places make four rows; a key of another width or margin would break them.
 */
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';

const { COLORS, CORNER_RADIUS_LARGE, HEIGHT, PADDING } = StyleConstants;

const cell: CSSProperties = {
  display: 'grid',
  placeContent: 'center',
  width: HEIGHT.SMALL_BUTTON,
  height: HEIGHT.BUTTON,
  borderRadius: CORNER_RADIUS_LARGE,
  backgroundColor: COLORS.LIGHT_GREY,
};

/** The width of exactly three keys with their margins. */
const keypadWidth = 3 * (HEIGHT.LARGE_BUTTON + 2 * PADDING.TINY);

/**
 * A filled cell differs from an empty one only in colour, so typing doesn't shift the layout.
 */
export const styles = {
  prompt: { margin: 0, padding: 0, border: 0, outline: 'none' },
  cells: { display: 'flex', justifyContent: 'center', gap: PADDING.SMALL, paddingBottom: PADDING.MEDIUM },
  cell,
  filledCell: { ...cell, backgroundColor: COLORS.PRIMARY },
  keypad: { display: 'flex', flexWrap: 'wrap', width: keypadWidth, margin: '0 auto' },
  key: { width: HEIGHT.LARGE_BUTTON, margin: PADDING.TINY },
} satisfies Record<string, CSSProperties>;
