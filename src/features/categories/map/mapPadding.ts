import { GameMode, Orientation } from '@/core/enumerations';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { HEIGHT, PADDING } = StyleConstants;

/** In windows up to this width, in points, the region doesn't reach the controls at the top. */
const NARROW = 450;

export interface MapSurroundings {
  insets: Edges;
  orientation: Orientation;
  /** Width of the window in points. */
  width: number;
  gameMode: GameMode;
  /** The window is low, so its left half is taken by the choice of a category. */
  isLow: boolean;
  /** A chart of play results is shown at the bottom. */
  hasScoreChart: boolean;
}

/** How much of the map the controls of a dashboard cover. */
export function getMapPadding({ insets, orientation, width, ...mode }: MapSurroundings): ZoomPadding {
  const isUpright = orientation === Orientation.PORTRAIT;
  const side = PADDING.STANDARD + (isUpright ? 0 : HEIGHT.LARGE_BUTTON);
  let top = PADDING.STANDARD;
  if (width > NARROW) top += HEIGHT.STACKED_BUTTON + PADDING.STANDARD + PADDING.SMALL;
  if (isUpright && mode.gameMode === GameMode.LEARN) top += HEIGHT.BUTTON + PADDING.TINY;
  let bottom = PADDING.STANDARD + HEIGHT.LARGE_BUTTON + 2 * PADDING.MEDIUM;
  if (isUpright && mode.gameMode === GameMode.PLAY && mode.hasScoreChart) {
    bottom += 2 * HEIGHT.STACKED_BUTTON + PADDING.MEDIUM;
  }
  if (mode.isLow) {
    return {
      paddingTop: PADDING.STANDARD,
      paddingRight: PADDING.STANDARD + insets.right,
      paddingBottom: bottom + 2 * HEIGHT.BUTTON + insets.bottom,
      paddingLeft: width / 2,
    };
  }
  return {
    paddingTop: top + insets.top,
    paddingRight: side + insets.right,
    paddingBottom: bottom + insets.bottom,
    paddingLeft: side + insets.left,
  };
}
