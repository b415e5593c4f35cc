import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { filled } from '@/kit/filled';
import { textSize } from '@/kit/textSize';

const { COLORS, FONT, FONTSIZE, PADDING, TOUCH_SIZE } = StyleConstants;

export const AVATAR = 36;
const row: CSSProperties = {
  display: 'flex',
  alignItems: 'center',
  gap: PADDING.MEDIUM,
  padding: PADDING.MEDIUM,
};

export const playersStyles = {
  nameRow: row,
  input: {
    flex: 1,
    minWidth: 0,
    // The row stays as high as the button beside the field.
    height: TOUCH_SIZE,
    margin: `${(AVATAR - TOUCH_SIZE) / 2}px 0`,
    padding: `0 ${PADDING.MEDIUM}px`,
    color: COLORS.DARK_TEXT,
    fontFamily: FONT.NORMAL,
    fontSize: textSize(FONTSIZE.LARGE_BUTTON),
    '--placeholder': COLORS.QUIET_TEXT,
  },
  add: {
    display: 'grid',
    placeContent: 'center',
    flex: 'none',
    width: AVATAR,
    height: AVATAR,
    borderRadius: AVATAR / 2,
    ...filled(COLORS.PRIMARY),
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
} as const satisfies Record<string, CSSProperties>;
