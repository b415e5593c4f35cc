import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { appStyles } from '@/kit/appStyles';
import { filled } from '@/kit/filled';

const { COLORS, HEIGHT } = StyleConstants;

/** The width of the white rim that sets a round button apart from a sea of nearly its colour. */
export const RIM = 4;

/** The round buttons of all game screens. */
export const gameButtonStyles = {
  closeButton: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: HEIGHT.LARGE_BUTTON,
    height: HEIGHT.LARGE_BUTTON,
  },
  closeButtonTranslucent: { backgroundColor: 'rgba(255,255,255,0.85)' },
  bottomViewButton: { display: 'flex', alignItems: 'flex-end', justifyContent: 'flex-end' },
  bottomViewButtonInner: {
    ...appStyles.shadowStandard,
    display: 'grid',
    placeContent: 'center',
    width: HEIGHT.STACKED_BUTTON,
    height: HEIGHT.STACKED_BUTTON,
    border: `${RIM}px solid ${COLORS.WHITE}`,
    borderRadius: HEIGHT.STACKED_BUTTON / 2,
    ...filled(COLORS.PRIMARY),
  },
  bottomViewButtonConfirming: { opacity: 0.4 },
} as const satisfies Record<string, CSSProperties>;
