/*
 * Inline styles for the daily summary, drawn from the shared constants so that spacing and colours
 * follow the rest of the app. React adds px to plain numbers only, which is why paddings composed
 * as strings spell out the unit.
 */
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';

const { COLORS, CORNER_RADIUS_LARGE, CORNER_RADIUS_TILE, FLOATING_SHADOW, PADDING } = StyleConstants;

/**
 * The shadow is spread first, so the entries after it win if both set the same property.
 */
const card: CSSProperties = {
  ...FLOATING_SHADOW,
  display: 'flex',
  flexDirection: 'column',
  gap: PADDING.STANDARD,
  padding: PADDING.LARGE,
  borderRadius: CORNER_RADIUS_TILE,
  backgroundColor: COLORS.DARK_OVERLAY,
};

/**
 * Keeps the exact keys while checking each entry as CSS, so a misspelt style name fails to compile
 * where it is used.
 */
export const summaryStyles = {
  page: {
    background: `linear-gradient(${COLORS.HOME_GRADIENT_TOP}, ${COLORS.PRIMARY}, ${COLORS.WELCOME_GRADIENT_BOTTOM})`,
  },
  card,
  result: { display: 'flex', flexDirection: 'column', gap: PADDING.STANDARD },
  /** Stays in one line. Enlarged, both figures may stand one above the other. */
  figure: { whiteSpace: 'nowrap' },
  bar: { backgroundColor: '#274759' },
  accuracyScore: { backgroundColor: COLORS.PRIMARY },
  speedBonus: { backgroundColor: '#1483B0' },
  stats: { paddingTop: PADDING.STANDARD, borderTop: `1px solid ${COLORS.FAINT_WHITE}` },
  share: {
    display: 'flex',
    alignItems: 'center',
    alignSelf: 'center',
    gap: PADDING.SMALL,
    padding: `${PADDING.SMALL}px ${PADDING.MEDIUM}px`,
  },
  error: {
    alignSelf: 'center',
    padding: `${PADDING.SMALL}px ${PADDING.STANDARD}px`,
    borderRadius: CORNER_RADIUS_LARGE,
    backgroundColor: '#7f1d1d',
  },
} as const satisfies Record<string, CSSProperties>;
