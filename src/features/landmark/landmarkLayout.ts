import { StyleConstants } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { HEIGHT, PADDING } = StyleConstants;

/** The space beside and below the elements on the map. */
export const LANDMARK_CARD_MARGIN = PADDING.MEDIUM;
/** The part of a wide window's width that the pictures take. */
const SIDE_PANEL = 0.42;

/** Pictures have a format of 3:2. They are as wide as an upright map, and in the lower left corner of a wide one. */
export function getPictureSize(insets: Edges, width: number, isWide: boolean) {
  const room = width - insets.left - insets.right - 2 * LANDMARK_CARD_MARGIN;
  const pictureWidth = isWide ? Math.round(SIDE_PANEL * width) : room;
  return { width: pictureWidth, height: Math.round((pictureWidth * 2) / 3) };
}

/** The position of the lower edge of pictures and cards. */
export const getLandmarkCardBottom = (bottomInset: number) => LANDMARK_CARD_MARGIN + bottomInset;

/** The parts of the map that controls and pictures cover. */
export function getLandmarkPadding(insets: Edges, width: number, isWide: boolean) {
  const picture = getPictureSize(insets, width, isWide);
  const covered = isWide
    ? { bottom: insets.bottom, left: insets.left + LANDMARK_CARD_MARGIN + picture.width }
    : { bottom: getLandmarkCardBottom(insets.bottom) + picture.height, left: insets.left };
  return {
    paddingTop: insets.top + 2 * PADDING.STANDARD + HEIGHT.LARGE_BUTTON,
    paddingRight: insets.right + PADDING.STANDARD,
    paddingBottom: covered.bottom + PADDING.STANDARD,
    paddingLeft: covered.left + PADDING.STANDARD,
  };
}
