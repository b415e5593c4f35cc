import { Orientation } from '@/core/enumerations';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { GAME, HEIGHT, PADDING } = StyleConstants;

/**
 * The parts of the results map that are covered. In an upright window these are the title and score at the top, and
 * cards and buttons at the bottom. A wide window has the cards in its lower right corner, so either the part above them
 * is free, or the part beside them.
 */
export function getResultsZoomPaddings(
  insets: Edges,
  orientation: Orientation,
  covered: { width: number; height: number },
): ZoomPadding[] {
  const isUpright = orientation === Orientation.PORTRAIT;
  const free = {
    paddingTop: PADDING.STANDARD + (isUpright ? GAME.SCORE_VIEW_WIDTH / 2 : HEIGHT.LARGE_BUTTON) + insets.top,
    paddingRight: PADDING.STANDARD + insets.right,
    paddingBottom: PADDING.STANDARD + insets.bottom,
    paddingLeft: PADDING.STANDARD + insets.left,
  };
  const above = { ...free, paddingBottom: PADDING.STANDARD + Math.max(covered.height, insets.bottom) };
  const beside = { ...free, paddingRight: PADDING.STANDARD + Math.max(covered.width, insets.right) };
  return isUpright ? [above] : [above, beside];
}
