import type { MapCamera, ZoomPadding } from '@/core/geo/MapCamera';
import { StyleConstants } from '@/core/look/StyleConstants';
import type { Box } from '@/platform/map-view';
import type { Edges } from '@/platform/windowEdges';

const { HEIGHT, PADDING } = StyleConstants;

/** The space beside and below the elements on the map. */
export const LANDMARK_CARD_MARGIN = PADDING.MEDIUM;

/** A window with a shorter side is too small for the whole world, in points. */
const LARGE = 600;
/**
 * The part of a wide window's width that the pictures take. In a large one they lie on the South Pacific, between New
 * Zealand and Chile.
 */
const SIDE_PANEL = { large: 0.28, small: 0.42 };

/** What the first view shows at least. Any window shows more to the north and south. */
const WORLD: Box = [-180, -40, 180, 70];
/** The part of the world that a phone shows next to the pictures in a readable size. */
const MIDDLE: Box = [-60, -34, 60, 70];

export interface LandmarkLayout {
  /** Pictures have a format of 3:2. They are as wide as an upright map, and in the lower left corner of a wide one. */
  picture: { width: number; height: number };
  /** The parts of the map that controls and pictures cover. */
  padding: ZoomPadding;
  /** Shows the world once, or its middle in a small window. */
  start: MapCamera;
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
  // In a wide window the controls only cover the corners. The world is as wide as the window, so that nothing shows twice.
  const start = {
    bounds: isLarge ? WORLD : MIDDLE,
    padding: {
      top: isWide ? 0 : padding.paddingTop,
      right: isLarge ? 0 : padding.paddingRight,
      bottom: isWide ? 0 : padding.paddingBottom,
      left: isLarge ? 0 : padding.paddingLeft,
    },
  };
  return { picture, padding, start };
}

/** The position of the lower edge of pictures and cards. */
export const getLandmarkCardBottom = (bottomInset: number) => LANDMARK_CARD_MARGIN + bottomInset;
