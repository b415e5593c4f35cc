import type { CSSProperties } from 'react';
import { GameType, Orientation } from '@/core/enumerations';
import type { ZoomPadding } from '@/core/geo/MapCamera';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { COLORS, CORNER_RADIUS, GAME, HEIGHT, PADDING } = StyleConstants;

// How much of a map the card at its bottom covers, in points. Cameras keep that part free, and other overlays stand
// above it.

/** The distance between a floating card and the lower edge of the screen. */
export function getFloatingCardMargin(
  { bottom }: Edges,
  orientation: Orientation = Orientation.PORTRAIT,
): number {
  return orientation === Orientation.LANDSCAPE ? PADDING.MEDIUM : bottom + PADDING.SMALL;
}

/** The container of a floating card. Touches beside the card reach the map. */
export function getFloatingCardContainer(insets: Edges, orientation: Orientation): CSSProperties {
  return {
    position: 'absolute',
    right: 0,
    bottom: getFloatingCardMargin(insets, orientation),
    left: 0,
    display: 'flex',
    justifyContent: 'center',
    padding: `0 ${PADDING.STANDARD + insets.right}px 0 ${PADDING.STANDARD + insets.left}px`,
    pointerEvents: 'none',
  };
}

/** The location card is at least this high. */
export function getBottomCardMinHeight(): number {
  return HEIGHT.SMALL_BUTTON + 3 * PADDING.MEDIUM;
}

export function getBottomCardClearance(insets: Edges, orientation?: Orientation): number {
  return getBottomCardMinHeight() + getFloatingCardMargin(insets, orientation);
}

/** The card with four answers: two rows when upright, else one. */
export function getOptionsCardMinHeight(orientation: Orientation): number {
  return orientation === Orientation.PORTRAIT
    ? 2 * HEIGHT.LARGE_BUTTON + 6 * PADDING.TINY
    : HEIGHT.LARGE_BUTTON + 4 * PADDING.TINY;
}

export function getOptionsCardClearance(insets: Edges, orientation: Orientation): number {
  return getOptionsCardMinHeight(orientation) + getFloatingCardMargin(insets, orientation) + PADDING.SMALL;
}

/** What the score column, the buttons and the card cover of a game's map. */
export function getGameZoomPadding(insets: Edges, orientation: Orientation, gameType: GameType): ZoomPadding {
  const column = GAME.SCORE_VIEW_WIDTH;
  const isUpright = orientation === Orientation.PORTRAIT;
  const side = 2 * PADDING.STANDARD + (isUpright ? 0 : column + HEIGHT.BUTTON);
  const getClearance = gameType === GameType.OPTIONS ? getOptionsCardClearance : getBottomCardClearance;
  return {
    paddingTop: PADDING.STANDARD + HEIGHT.BUTTON + (isUpright ? column : 0) + insets.top,
    paddingRight: side + insets.right,
    paddingBottom: PADDING.STANDARD + getClearance(insets, orientation),
    paddingLeft: side + insets.left,
  };
}

/** The label in the middle of the screen that names the player whose turn it is. */
export function gameScreenStyles(_insets?: Edges) {
  return {
    playerOverlayContainer: {
      position: 'absolute',
      inset: 0,
      display: 'flex',
      alignItems: 'center',
      justifyContent: 'center',
    },
    playerOverlay: {
      display: 'flex',
      alignItems: 'center',
      justifyContent: 'center',
      width: 3 * HEIGHT.STACKED_BUTTON,
      height: HEIGHT.STACKED_BUTTON,
      borderRadius: CORNER_RADIUS,
      backgroundColor: COLORS.SELF,
    },
  } as const satisfies Record<string, CSSProperties>;
}
