import { StyleConstants } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { HEIGHT, PADDING } = StyleConstants;

/** Beside and below everything that lies on the map. */
export const LANDMARK_CARD_MARGIN = PADDING.MEDIUM;
/** Share of a wide window's width that the pictures take. */
const SIDE_PANEL = 0.42;

/** Pictures are 3 : 2: below an upright map as wide as it, else in the lower left corner. */
export function getPictureSize(insets: Edges, width: number, isWide: boolean) {
  const room = width - insets.left - insets.right - 2 * LANDMARK_CARD_MARGIN;
  const pictureWidth = isWide ? Math.round(SIDE_PANEL * width) : room;
  return { width: pictureWidth, height: Math.round((pictureWidth * 2) / 3) };
}

/** Where the lower edge of pictures and cards is. */
export const getLandmarkCardBottom = (bottomInset: number) => LANDMARK_CARD_MARGIN + bottomInset;

/** What the controls and pictures cover of the map. */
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
