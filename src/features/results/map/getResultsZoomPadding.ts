import { Orientation } from '@/core/enumerations';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { GAME, HEIGHT, PADDING } = StyleConstants;

/**
 * The parts of the results map that are covered. In an upright window these are the title and score at the top, and
 * cards and buttons at the bottom. In a wide window everything but the title is in a column to the right.
 */
export function getResultsZoomPadding(
  insets: Edges,
  orientation: Orientation,
  covered: { width: number; height: number },
): ZoomPadding {
  const isUpright = orientation === Orientation.PORTRAIT;
  return {
    paddingTop: PADDING.STANDARD + (isUpright ? GAME.SCORE_VIEW_WIDTH / 2 : HEIGHT.LARGE_BUTTON) + insets.top,
    paddingRight: PADDING.STANDARD + (isUpright ? insets.right : Math.max(covered.width, insets.right)),
    paddingBottom: PADDING.STANDARD + (isUpright ? Math.max(covered.height, insets.bottom) : insets.bottom),
    paddingLeft: PADDING.STANDARD + insets.left,
  };
}
