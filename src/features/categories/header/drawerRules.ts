import { StyleConstants } from '@/core/look/StyleConstants';

const { HEIGHT, PADDING } = StyleConstants;

/** Of a category's row: a finger's. A drawer as high as one row covers just the row of the current category. */
export const ROW_HEIGHT = 44;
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

/** Scrolls a row to the middle of the drawer, as far as the list goes. */
export function getScrollOffset(row: number, numRows: number, drawerHeight: number): number {
  const middle = row * ROW_HEIGHT - (drawerHeight - ROW_HEIGHT) / 2;
  return Math.max(0, Math.min(middle, numRows * ROW_HEIGHT - getListHeight(drawerHeight)));
}

/** The rows that show in a drawer that is scrolled so far. */
export function getRowsInSight(offset: number, drawerHeight: number): { first: number; end: number } {
  return { first: Math.floor(offset / ROW_HEIGHT), end: Math.ceil((offset + drawerHeight) / ROW_HEIGHT) };
}
