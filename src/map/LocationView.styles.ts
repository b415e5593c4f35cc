import type { CSSProperties } from 'react';
import type { Orientation } from '@/core/enumerations';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { filled } from '@/kit/filled';
import type { Edges } from '@/platform/windowEdges';
import { getBottomCardMinHeight, getFloatingCardContainer } from './cardLayout';

const { COLORS, CORNER_RADIUS, CORNER_RADIUS_LARGE, FLOATING_SHADOW, MAIN_CONTENT_WIDTH, PADDING } =
  StyleConstants;

const row: CSSProperties = {
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: PADDING.SMALL,
  boxSizing: 'border-box',
  width: '100%',
  padding: `${PADDING.TINY}px ${PADDING.STANDARD}px`,
};

export function getStyles(insets: Edges, orientation: Orientation) {
  return {
    container: getFloatingCardContainer(insets, orientation),
    card: {
      ...FLOATING_SHADOW,
      position: 'relative',
      display: 'flex',
      flexDirection: 'column',
      justifyContent: 'flex-end',
      width: '100%',
      maxWidth: MAIN_CONTENT_WIDTH,
      minHeight: getBottomCardMinHeight(),
      borderRadius: CORNER_RADIUS_LARGE,
      pointerEvents: 'auto',
      transition: 'background-color 0.2s',
    },
    plane: {
      position: 'absolute',
      inset: 0,
      display: 'flex',
      alignItems: 'center',
      justifyContent: 'center',
      pointerEvents: 'none',
    },
    /** Content that slides out ends at the card's lower edge; the labels may stand above the upper one. */
    window: {
      display: 'flex',
      flex: 1,
      flexDirection: 'column',
      clipPath: `inset(-${PADDING.LARGE}px 0 0 round ${CORNER_RADIUS_LARGE}px)`,
    },
    content: {
      position: 'relative',
      display: 'flex',
      flex: 1,
      flexDirection: 'column',
      alignItems: 'center',
      justifyContent: 'center',
    },
    labels: {
      position: 'absolute',
      top: 0,
      zIndex: 1,
      display: 'flex',
      gap: PADDING.TINY,
      maxWidth: '90%',
      transform: 'translateY(-60%)',
    },
    label: {
      minWidth: 0,
      padding: `1px ${PADDING.SMALL}px`,
      borderRadius: CORNER_RADIUS,
      ...filled(COLORS.PRIMARY),
    },
    disputed: filled(COLORS.DISPUTED),
    flag: { flex: 'none', border: `1px solid ${COLORS.WHITE}` },
    largeFlag: { margin: PADDING.MEDIUM },
    column: { display: 'flex', flex: 1, flexDirection: 'column', alignItems: 'center', width: '100%' },
    title: { ...row, flex: 1, padding: `${PADDING.MEDIUM}px ${PADDING.STANDARD}px` },
    dark: { ...row, ...filled(styleUtils.darken(COLORS.DARK_BACKGROUND, 10)) },
  } as const satisfies Record<string, CSSProperties>;
}
