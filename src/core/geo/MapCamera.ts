import type { Box, Insets, Position } from '@/platform/map-view';

/** What a map shows: a centre, or a box with space around it. */
export type MapCamera = { center: Position; zoom?: number } | { bounds: Box; padding: Insets };

/** How much of a map is covered by cards and controls at each side, in points. */
export interface ZoomPadding {
  paddingTop: number;
  paddingRight: number;
  paddingBottom: number;
  paddingLeft: number;
}
