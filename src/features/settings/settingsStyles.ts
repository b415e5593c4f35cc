import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { CLOSE_BUTTON_SIZE } from '@/kit/ModalCloseButton';

const { COLORS, MAIN_CONTENT_WIDTH, PADDING } = StyleConstants;

const page: CSSProperties = {
  position: 'absolute',
  inset: 0,
  overflowY: 'auto',
  overscrollBehavior: 'contain',
  backgroundColor: COLORS.BACKGROUND,
};

export const settingsStyles = {
  page,
  /** Covers the list, which keeps its position. */
  subPage: { ...page, zIndex: 1 },
  content: {
    position: 'relative',
    display: 'flex',
    flexDirection: 'column',
    gap: PADDING.LARGE,
    maxWidth: MAIN_CONTENT_WIDTH,
    minHeight: '100%',
    margin: '0 auto',
    padding: `0 ${PADDING.STANDARD}px`,
    paddingBottom: `calc(env(safe-area-inset-bottom, 0px) + ${PADDING.LARGE}px)`,
  },
  /** Stays visible when the list is scrolled. */
  header: {
    position: 'sticky',
    top: 0,
    zIndex: 1,
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.MEDIUM,
    marginBottom: -PADDING.MEDIUM,
    padding: `${PADDING.MEDIUM}px 0`,
    backgroundColor: COLORS.BACKGROUND,
  },
  title: { flex: 1, minWidth: 0 },
  corner: { position: 'relative', top: 0, right: 0, flex: 'none', backgroundColor: COLORS.WHITE },
  /** Matches the close button in the other corner. */
  back: {
    display: 'grid',
    placeContent: 'center',
    flex: 'none',
    width: CLOSE_BUTTON_SIZE,
    height: CLOSE_BUTTON_SIZE,
    borderRadius: CLOSE_BUTTON_SIZE / 2,
    backgroundColor: COLORS.WHITE,
  },
  appInfo: { display: 'flex', alignItems: 'center', gap: PADDING.STANDARD },
  arrow: { flex: 'none', height: 14 },
} as const satisfies Record<string, CSSProperties>;
