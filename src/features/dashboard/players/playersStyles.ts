/*
 * Styles for the sheet in which local players are named, switched on or off and removed. The
 * placeholder colour travels as a custom property, because inline styles can't address the
 * placeholder pseudo-element.
 */
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/StyleConstants';
import { textSize } from '@/kit/textSize';

const { COLORS, CORNER_RADIUS_TILE, FONT, FONTSIZE, HEIGHT, PADDING } = StyleConstants;

/**
 * Side of the round add button; half of it, 18, is the radius that makes the circle.
 */
export const AVATAR = 36;
/**
 * The header is this high plus one medium padding above and below, matching the top offset of the
 * close button.
 */
const CLOSE_BUTTON = 44;
/**
 * Shared by the name row and the toggle. The toggle also gets a minimum width of 0, so a long name
 * can shrink instead of pushing the remove button aside.
 */
const row: CSSProperties = {
  display: 'flex',
  alignItems: 'center',
  gap: PADDING.MEDIUM,
  padding: PADDING.MEDIUM,
};

export const playersStyles = {
  header: { position: 'relative', height: CLOSE_BUTTON + 2 * PADDING.MEDIUM },
  close: { top: PADDING.MEDIUM, right: PADDING.MEDIUM, backgroundColor: COLORS.WHITE },
  card: {
    margin: `0 ${PADDING.MEDIUM}px`,
    overflow: 'hidden',
    borderRadius: CORNER_RADIUS_TILE,
    backgroundColor: COLORS.WHITE,
  },
  nameRow: row,
  input: {
    flex: 1,
    minWidth: 0,
    padding: `${PADDING.SMALL}px ${PADDING.MEDIUM}px`,
    color: COLORS.DARK_TEXT,
    fontFamily: FONT.NORMAL,
    fontSize: textSize(FONTSIZE.LARGE_BUTTON),
    '--placeholder': COLORS.SUBTITLE_TEXT_LIGHT,
  },
  add: {
    display: 'grid',
    placeContent: 'center',
    flex: 'none',
    width: AVATAR,
    height: AVATAR,
    borderRadius: AVATAR / 2,
    backgroundColor: COLORS.PRIMARY,
  },
  players: { marginTop: PADDING.LARGE },
  player: { position: 'relative', display: 'flex', alignItems: 'center' },
  toggle: { ...row, flex: 1, minWidth: 0 },
  inactive: { opacity: 0.35 },
  remove: { flex: 'none', margin: `0 ${PADDING.STANDARD}px` },
  hint: { padding: `${PADDING.MEDIUM}px ${PADDING.STANDARD}px 0` },
  empty: {
    display: 'flex',
    flexDirection: 'column',
    alignItems: 'center',
    gap: PADDING.MEDIUM,
    marginTop: PADDING.LARGE,
    padding: PADDING.LARGE,
  },
  emptyIcon: { height: HEIGHT.BUTTON },
} as const satisfies Record<string, CSSProperties>;
