import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';

const { COLORS, CORNER_RADIUS_TILE, FLOATING_SHADOW, PADDING, TOUCH_SIZE } = StyleConstants;

interface Arrangement {
  center: boolean;
  fullWidthCta: boolean;
  hasStats: boolean;
  bottomInset?: number;
}

export function getStyles({ center, fullWidthCta, hasStats, bottomInset = 0 }: Arrangement) {
  const bottomRadius = fullWidthCta ? 0 : CORNER_RADIUS_TILE;
  return {
    card: {
      ...FLOATING_SHADOW,
      position: 'relative',
      overflow: 'hidden',
      marginBottom: fullWidthCta ? 0 : PADDING.SMALL,
      borderRadius: `${CORNER_RADIUS_TILE}px ${CORNER_RADIUS_TILE}px ${bottomRadius}px ${bottomRadius}px`,
      backgroundColor: COLORS.DARK_OVERLAY,
    },
    content: {
      display: 'flex',
      flexDirection: center ? 'column-reverse' : 'row',
      alignItems: 'center',
      gap: PADDING.MEDIUM,
      padding: `${PADDING.LARGE}px ${PADDING.MEDIUM}px 0`,
    },
    texts: {
      flex: 1,
      display: 'flex',
      flexDirection: 'column',
      alignItems: center ? 'center' : 'flex-start',
      gap: PADDING.SMALL,
      minWidth: 0,
      padding: hasStats
        ? `${PADDING.MEDIUM}px 0 ${PADDING.MEDIUM}px ${PADDING.SMALL}px`
        : `0 0 0 ${PADDING.SMALL}px`,
    },
    /** Compensates for the margins of the badges. */
    stats: { display: 'flex', flexWrap: 'wrap', margin: `${PADDING.TINY}px -${PADDING.SMALL}px 0` },
    /** Enlarged texts shrink until the card leaves most of the results visible. */
    headline: { maxHeight: 72 },
    body: { maxHeight: 96 },
    illustration: { width: center ? '70%' : '40%', maxHeight: 'min(160px, 26vh)', objectFit: 'contain' },
    action: fullWidthCta
      ? { marginTop: PADDING.MEDIUM, paddingBottom: bottomInset, backgroundColor: COLORS.PRIMARY }
      : { padding: PADDING.MEDIUM },
    button: fullWidthCta ? { borderRadius: 0, marginBottom: 0 } : {},
    close: {
      position: 'absolute',
      top: 0,
      right: 0,
      display: 'grid',
      placeContent: 'center',
      width: TOUCH_SIZE,
      height: TOUCH_SIZE,
    },
  } as const satisfies Record<string, CSSProperties>;
}
