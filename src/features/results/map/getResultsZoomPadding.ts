import { Orientation } from '@/core/enumerations';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { GAME, HEIGHT, PADDING } = StyleConstants;

/** What lies over the results map: title and score column above or beside its middle, buttons and cards of some height below. */
export function getResultsZoomPadding(
  insets: Edges,
  orientation: Orientation,
  bottomHeight: number,
): ZoomPadding {
  const isUpright = orientation === Orientation.PORTRAIT;
  const side = PADDING.STANDARD + (isUpright ? 0 : GAME.SCORE_VIEW_WIDTH);
  return {
    paddingTop: PADDING.STANDARD + (isUpright ? GAME.SCORE_VIEW_WIDTH / 2 : HEIGHT.LARGE_BUTTON) + insets.top,
    paddingRight: side + insets.right,
    paddingBottom: PADDING.STANDARD + Math.max(bottomHeight, insets.bottom),
    paddingLeft: side + insets.left,
  };
}
