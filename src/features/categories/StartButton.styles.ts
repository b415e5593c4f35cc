import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { CORNER_RADIUS_TILE, HEIGHT, MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;

export const getStyles = (insets: Edges, hasSubtitle: boolean) =>
  ({
    area: {
      display: 'flex',
      justifyContent: 'center',
      width: '100%',
      paddingBottom: insets.bottom || PADDING.MEDIUM,
    },
    card: {
      display: 'flex',
      flexDirection: 'column',
      alignItems: 'center',
      justifyContent: 'center',
      width: '100%',
      maxWidth: MAIN_CONTENT_WIDTH,
      minHeight: HEIGHT.STACKED_BUTTON,
      padding: `${PADDING.MEDIUM}px ${PADDING.STANDARD}px ${hasSubtitle ? PADDING.SMALL : PADDING.MEDIUM}px`,
      borderRadius: CORNER_RADIUS_TILE,
      pointerEvents: 'auto',
    },
    subtitle: { marginTop: PADDING.TINY },
  }) as const satisfies Record<string, CSSProperties>;
