import type { Box, Insets, Position } from '@/platform/map-view';

/** Where a map should look: at a centre, or at a box with space around it. */
export type MapCamera = { center: Position; zoom?: number } | { bounds: Box; padding: Insets };

/** How much of each side of a map is covered by cards and controls, in points. */
export interface ZoomPadding {
  paddingTop: number;
  paddingRight: number;
  paddingBottom: number;
  paddingLeft: number;
}
