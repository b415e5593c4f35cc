import type { ZoomPadding } from '@/core/geo/MapCamera';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Edges } from '@/platform/windowEdges';

const { HEIGHT, PADDING } = StyleConstants;

/** The space beside and below the elements on the map. */
export const LANDMARK_CARD_MARGIN = PADDING.MEDIUM;

/** A window with a shorter side needs larger pictures, in points. */
const LARGE = 600;
/**
 * The part of a wide window's width that the pictures take. In a large one they lie on the South Pacific, between New
 * Zealand and Chile.
 */
const SIDE_PANEL = { large: 0.28, small: 0.42 };

interface LandmarkLayout {
  /** Pictures have a format of 3:2. They are as wide as an upright map, and in the lower left corner of a wide one. */
  picture: { width: number; height: number };
  /** The parts of the map that controls and pictures cover. */
  padding: ZoomPadding;
}

export function getLandmarkLayout(insets: Edges, width: number, height: number): LandmarkLayout {
  const isWide = width > height;
  const isLarge = Math.min(width, height) >= LARGE;
  const room = width - insets.left - insets.right - 2 * LANDMARK_CARD_MARGIN;
  const pictureWidth = isWide ? Math.round(SIDE_PANEL[isLarge ? 'large' : 'small'] * width) : room;
  const picture = { width: pictureWidth, height: Math.round((pictureWidth * 2) / 3) };

  const covered = isWide
    ? { bottom: insets.bottom, left: insets.left + LANDMARK_CARD_MARGIN + picture.width }
    : { bottom: getLandmarkCardBottom(insets.bottom) + picture.height, left: insets.left };
  const padding = {
    paddingTop: insets.top + 2 * PADDING.STANDARD + HEIGHT.LARGE_BUTTON,
    paddingRight: insets.right + PADDING.STANDARD,
    paddingBottom: covered.bottom + PADDING.STANDARD,
    paddingLeft: covered.left + PADDING.STANDARD,
  };
  return { picture, padding };
}

/** The position of the lower edge of pictures and cards. */
export const getLandmarkCardBottom = (bottomInset: number) => LANDMARK_CARD_MARGIN + bottomInset;
