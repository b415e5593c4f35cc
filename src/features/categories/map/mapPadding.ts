import type { ZoomPadding } from '@/core/geo/MapCamera';
import { StyleConstants, scaled } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { PADDING } = StyleConstants;

interface MapSurroundings {
  insets: Edges;
  /** Width of the window in points. */
  width: number;
  /** The window is low, so its left half is taken by the choice of a category. */
  isLow: boolean;
  /** The heights of the header and of the panel at the bottom, in points. Default: the usual ones. */
  top?: number;
  bottom?: number;
}

/** How much of the map the controls of a dashboard cover. */
export function getMapPadding(surroundings: MapSurroundings): ZoomPadding {
  const { insets, width, isLow, top = scaled(222), bottom = scaled(112) } = surroundings;
  // As wide as in a round, so that the map doesn't move when one starts.
  const side = 2 * PADDING.STANDARD;
  return {
    paddingTop: (isLow ? insets.top : top) + PADDING.MEDIUM,
    paddingRight: side + insets.right,
    paddingBottom: bottom + PADDING.MEDIUM,
    paddingLeft: isLow ? width / 2 : side + insets.left,
  };
}
