/*
 * Holds inline style objects for React elements, with shared sizes, corners and colours taken from
 * StyleConstants. The entries are plain constants, so a value that changes while the app runs has
 * to be merged in where an entry is used: fill, for instance, animates its width but sets none.
 * The containers mostly lay out their children with flexbox, and pointerEvents 'auto' keeps
 * suggestion and banner pressable even inside a parent that lets presses through.
 */
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';

const { COLORS, CORNER_RADIUS, CORNER_RADIUS_BOTTOM_SHEET, GAME, HEIGHT, MAIN_CONTENT_WIDTH, PADDING } =
  StyleConstants;

/**
 * The satisfies clause checks every entry against CSSProperties while keeping the exact keys and
 * literal values. In bannerPicture the factor 32 turns the clamp into a switch: a 340px wide
 * screen gives 0px, 341px already gives the full 32px. Entries with minWidth 0 may shrink below
 * the width of their text, which flex items otherwise refuse.
 */
export const progressStyles = {
  bars: {
    display: 'flex',
    flexDirection: 'column',
    gap: 8,
    // Grows with larger texts.
    width: 'fit-content',
    minWidth: GAME.SCORE_VIEW_WIDTH,
    marginLeft: 'auto',
    padding: PADDING.SMALL,
  },
  bar: { padding: '6px 14px', borderRadius: 999, backgroundColor: COLORS.DARK_OVERLAY },
  barTexts: {
    display: 'flex',
    justifyContent: 'space-between',
    gap: PADDING.SMALL,
    marginBottom: 4,
  },
  track: { height: 4, overflow: 'hidden', borderRadius: 3, backgroundColor: 'rgba(255, 255, 255, 0.1)' },
  fill: { height: '100%', borderRadius: 3, transition: 'width 0.3s ease-out' },

  suggestion: {
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.SMALL,
    minWidth: 0,
    margin: `${PADDING.SMALL}px 0 0 ${PADDING.SMALL}px`,
    padding: '5px 10px',
    borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
    backgroundColor: COLORS.DARK_BACKGROUND,
    pointerEvents: 'auto',
  },
  suggestionIcon: { display: 'grid', placeItems: 'center', flex: 'none', width: 24, height: 24 },

  bannerPlace: {
    display: 'flex',
    justifyContent: 'center',
    width: '100%',
    paddingBottom: PADDING.SMALL,
  },
  banner: {
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.SMALL,
    width: '100%',
    maxWidth: MAIN_CONTENT_WIDTH,
    padding: PADDING.MEDIUM,
    borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
    backgroundColor: COLORS.DARK_OVERLAY,
    pointerEvents: 'auto',
  },
  // Hidden on the narrowest phones, which need the space for the text.
  bannerPicture: {
    display: 'block',
    flex: 'none',
    width: 'clamp(0px, (100vw - 340px) * 32, 32px)',
    aspectRatio: '108 / 77',
  },
  bannerText: { display: 'flex', alignItems: 'center', gap: PADDING.SMALL, flex: 1, minWidth: 0 },
  bannerTitle: { flex: 1, minWidth: 0 },
  stat: {
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.SMALL,
    flex: 'none',
    height: HEIGHT.SMALL_BUTTON,
    padding: `0 ${PADDING.SMALL}px`,
    borderRadius: CORNER_RADIUS,
    backgroundColor: styleUtils.lighten(COLORS.DARK_OVERLAY, 5),
  },
  bannerButton: { flex: 'none', minWidth: 64 },
} as const satisfies Record<string, CSSProperties>;
