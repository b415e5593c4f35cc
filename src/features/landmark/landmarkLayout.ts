import { StyleConstants } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { HEIGHT, PADDING } = StyleConstants;

/** Beside and below everything that lies on the map. */
export const LANDMARK_CARD_MARGIN = PADDING.MEDIUM;
/** Share of a wide window that the pictures take, at its left. */
export const SIDE_PANEL = 0.42;

/** The pictures below an upright map, 3 : 2. */
export function getLandmarkBandHeight(width: number): number {
  return Math.round(((width - 2 * LANDMARK_CARD_MARGIN) * 2) / 3);
}

/** Where the lower edge of pictures and cards is. */
export const getLandmarkCardBottom = (bottomInset: number) => LANDMARK_CARD_MARGIN + bottomInset;

/** What the controls and pictures cover of the map. */
export function getLandmarkPadding(insets: Edges, width: number, isWide: boolean) {
  const covered = isWide
    ? { bottom: insets.bottom, left: insets.left + LANDMARK_CARD_MARGIN + SIDE_PANEL * width }
    : { bottom: getLandmarkCardBottom(insets.bottom) + getLandmarkBandHeight(width), left: insets.left };
  return {
    paddingTop: insets.top + 2 * PADDING.STANDARD + HEIGHT.LARGE_BUTTON,
    paddingRight: insets.right + PADDING.STANDARD,
    paddingBottom: covered.bottom + PADDING.STANDARD,
    paddingLeft: covered.left + PADDING.STANDARD,
  };
}
