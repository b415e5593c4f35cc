import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';
import { GRIP, getListHeight, ROW_HEIGHT } from './drawerRules';

const {
  COLORS,
  CORNER_RADIUS,
  CORNER_RADIUS_BOTTOM_SHEET,
  FLOATING_SHADOW,
  GAME,
  HEIGHT,
  MAIN_CONTENT_WIDTH,
  PADDING,
} = StyleConstants;

const LOWER_CORNERS = `0 0 ${CORNER_RADIUS_BOTTOM_SHEET}px ${CORNER_RADIUS_BOTTOM_SHEET}px`;

export const headerStyles = {
  card: {
    ...FLOATING_SHADOW,
    position: 'relative',
    width: '100%',
    maxWidth: MAIN_CONTENT_WIDTH,
    borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
    backgroundColor: COLORS.DARK_BACKGROUND,
    pointerEvents: 'auto',
  },
  topics: { padding: PADDING.TINY },
  topic: {
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'center',
    gap: PADDING.SMALL,
    padding: `${PADDING.SMALL}px`,
    borderRadius: CORNER_RADIUS + PADDING.SMALL,
  },
  currentTopic: { backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  topicIcon: { height: HEIGHT.BUTTON, width: HEIGHT.BUTTON },
  topicTitle: { minHeight: HEIGHT.TEXT },
  current: { position: 'relative', minHeight: ROW_HEIGHT, borderRadius: LOWER_CORNERS },

  row: {
    display: 'flex',
    alignItems: 'center',
    gap: PADDING.SMALL,
    width: '100%',
    height: ROW_HEIGHT,
    padding: `0 ${PADDING.SMALL}px`,
  },
  currentRow: { backgroundColor: 'rgba(0, 0, 0, 0.1)', borderRadius: LOWER_CORNERS },
  flag: {
    display: 'grid',
    placeContent: 'center',
    flex: 'none',
    width: GAME.CATEGORY_VIEW_FLAG_VIEW_WIDTH,
    height: GAME.CATEGORY_VIEW_FLAG_HEIGHT,
  },
  flagPicture: { display: 'block', border: `1px solid ${COLORS.WHITE}`, borderRadius: CORNER_RADIUS },
  title: { flex: 1, minWidth: 0, padding: `0 ${PADDING.SMALL}px` },
  progress: {
    display: 'grid',
    placeContent: 'center',
    flex: 'none',
    minWidth: HEIGHT.LARGE_BUTTON,
  },
  badge: {
    padding: `1px ${PADDING.SMALL}px`,
    borderRadius: CORNER_RADIUS,
    backgroundColor: styleUtils.darken(COLORS.DARK_BACKGROUND, 8),
  },
  track: {
    width: 16,
    height: 3,
    overflow: 'hidden',
    borderRadius: 2,
    backgroundColor: 'rgba(255, 255, 255, 0.15)',
  },

  handle: {
    display: 'grid',
    placeContent: 'center',
    padding: `${PADDING.SMALL}px 0`,
    touchAction: 'pinch-zoom',
  },
  grip: { ...GRIP, borderRadius: 2, backgroundColor: 'rgba(255, 255, 255, 0.3)' },
} as const satisfies Record<string, CSSProperties>;

/** Room below the drawer for its shadow, and for touches that miss the grip. */
const SHADOW_ROOM = 40;

/** The drawer always has its full size. To open and close, only its lower edge moves over the rows. */
export const getDrawerStyles = (openHeight: number) =>
  ({
    place: { height: openHeight + SHADOW_ROOM },
    panel: {
      ...FLOATING_SHADOW,
      height: openHeight,
      borderRadius: LOWER_CORNERS,
      backgroundColor: COLORS.DARK_BACKGROUND,
    },
    window: { height: getListHeight(openHeight) },
  }) as const satisfies Record<string, CSSProperties>;
