/*
 * Turns two flags into inline styles for a row of options: `darkBackground` picks one of two
 * colour sets, and `plain` drops the track and the minimum height. The two text colours come back
 * as strings, the other entries as style objects.
 */
import type { CSSProperties } from 'react';
import { StyleConstants } from '@/core/look/StyleConstants';
import { styleUtils } from '@/core/look/styleUtils';

const { COLORS, CORNER_RADIUS, CORNER_RADIUS_BOTTOM_SHEET, HEIGHT, PADDING, STANDARD_SHADOW } =
  StyleConstants;

/** The space between the edge of the control and the selected option. */
const TRACK_SPACE = 3;
/**
 * The outer radius less the gap, so both curves share a centre and the gap stays even round the
 * corners.
 */
const FACE_RADIUS = CORNER_RADIUS_BOTTOM_SHEET - TRACK_SPACE;

const ON_DARK = {
  track: styleUtils.darken(COLORS.DARK_OVERLAY, 10),
  face: COLORS.DARK_BUTTON,
  selectedColor: COLORS.WHITE,
  color: styleUtils.darken(COLORS.WHITE, 40),
};
const ON_LIGHT = {
  track: COLORS.LIGHT_GREY_BACKGROUND,
  face: COLORS.WHITE,
  selectedColor: COLORS.DARK_TEXT,
  color: COLORS.QUIET_TEXT,
};

export function getStyles(darkBackground: boolean, plain: boolean) {
  const { track, face, selectedColor, color } = darkBackground ? ON_DARK : ON_LIGHT;
  const inTrack: CSSProperties = {
    padding: TRACK_SPACE,
    borderRadius: CORNER_RADIUS_BOTTOM_SHEET,
    backgroundColor: track,
  };
  const option: CSSProperties = { minHeight: plain ? 0 : HEIGHT.BUTTON, borderRadius: FACE_RADIUS };
  // The option already pads its sides by `TINY`, so the image gives up only the rest. If `TINY`
  // were 4 and this 10, an option 100 wide would leave 92 inside and the image would take 92 - 12
  // = 80.
  const picturePadding = plain ? PADDING.MEDIUM : PADDING.SMALL;
  return {
    selectedColor,
    color,
    track: plain ? {} : inTrack,
    face: { backgroundColor: face, borderRadius: FACE_RADIUS, ...STANDARD_SHADOW },
    option,
    // Keeps the pictures aligned even when the titles have different numbers of lines.
    optionWithPicture: {
      ...option,
      justifyContent: 'flex-start',
      padding: `0 ${PADDING.TINY}px ${plain ? 0 : PADDING.SMALL}px`,
    },
    image: {
      width: `calc(100% - ${2 * (picturePadding - PADDING.TINY)}px)`,
      margin: `${picturePadding}px 0`,
      borderRadius: CORNER_RADIUS,
    },
    icon: { padding: picturePadding },
  } satisfies Record<string, CSSProperties | string>;
}
