import { StyleConstants } from '@/core/StyleConstants';

const { HEIGHT, PADDING } = StyleConstants;

/** Of a category's row. A drawer as high as one row covers just the row of the current category. */
export const ROW_HEIGHT = HEIGHT.BUTTON;
export const GRIP = { width: 32, height: 4 };
const GRIP_ROOM = 2 * PADDING.SMALL + GRIP.height;
const DEFAULT_LIMIT = 6 * HEIGHT.SMALL_BUTTON;
/** Points per second from which a movement decides, wherever the drawer is. */
const FLING = 500;

/** The open drawer: as high as its rows, as far as there is room. */
export function getDrawerHeight(numCategories: number, limit?: number): number {
  return Math.min(numCategories * ROW_HEIGHT + GRIP_ROOM, limit || DEFAULT_LIMIT);
}

export const getListHeight = (drawerHeight: number) => drawerHeight - GRIP_ROOM;

/** Whether a drawer that is let go opens. Downward velocities are positive. */
export function opensWhenReleased(height: number, openHeight: number, velocity: number): boolean {
  return velocity > FLING || (velocity >= -FLING && height > openHeight / 2);
}

/** Scrolls a row to the middle of the drawer. */
export function getScrollOffset(row: number, drawerHeight: number): number {
  return Math.max(0, row * ROW_HEIGHT - (drawerHeight - ROW_HEIGHT) / 2);
}
