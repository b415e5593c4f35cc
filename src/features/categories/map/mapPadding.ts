import type { ZoomPadding } from '@/core/geo/MapCamera';
import { StyleConstants, scaled } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { PADDING } = StyleConstants;

/** The heights of the header and of the start button's panel on a phone, in points, for a map that is made before them. */
const USUAL = { top: scaled(222), bottom: scaled(112) };

/** The parts of a dashboard's map to keep free, from the heights of what lies on it. */
export const getMapPadding = ({ right }: Edges, top = USUAL.top, bottom = USUAL.bottom): ZoomPadding => ({
  paddingTop: top + PADDING.MEDIUM,
  // The sides are those of a round, so that the map doesn't move when one starts.
  paddingRight: 2 * PADDING.STANDARD + right,
  paddingBottom: bottom + PADDING.MEDIUM,
  // In a window with an inset on the left the map begins in the middle.
  paddingLeft: 2 * PADDING.STANDARD,
});
