import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { COLORS, HEIGHT, PADDING, STANDARD_SHADOW } = StyleConstants;

export function getStyles(insets: Edges) {
  const top = insets.top || PADDING.MEDIUM;
  const left = insets.left || PADDING.MEDIUM;
  const right = insets.right || PADDING.MEDIUM;
  return {
    view: { position: 'relative', width: '100%', height: '100%' },
    mapContainer: { position: 'absolute', inset: 0 },
    closeButton: { top, left },
    titleViewContainer: {
      ...STANDARD_SHADOW,
      display: 'flex',
      flexDirection: 'column',
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: HEIGHT.LARGE_BUTTON,
      margin: `${top}px ${right}px 0 ${left + HEIGHT.LARGE_BUTTON + PADDING.MEDIUM}px`,
      padding: `${PADDING.TINY}px ${PADDING.LARGE}px`,
      borderRadius: HEIGHT.LARGE_BUTTON / 2,
      backgroundColor: COLORS.DARK_OVERLAY,
    },
    main: {
      position: 'relative',
      flex: 1,
      display: 'flex',
      flexDirection: 'column',
      alignItems: 'flex-end',
      minHeight: 0,
      padding: `${PADDING.MEDIUM}px ${right}px 0 ${left}px`,
    },
    bottomArea: {
      display: 'flex',
      gap: PADDING.SMALL,
      padding: `${PADDING.MEDIUM}px ${left}px ${insets.bottom + PADDING.MEDIUM}px`,
    },
  } as const satisfies Record<string, CSSProperties>;
}
