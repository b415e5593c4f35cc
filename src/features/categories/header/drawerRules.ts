import { StyleConstants } from '@/core/look/StyleConstants';

const { HEIGHT, PADDING } = StyleConstants;

/**
 * Height of a category's row, large enough for a finger. A closed drawer is as high as the row of the current category.
 */
export const ROW_HEIGHT = 44;
export const GRIP = { width: 32, height: 4 };
const GRIP_ROOM = 2 * PADDING.SMALL + GRIP.height;
const DEFAULT_LIMIT = 6 * HEIGHT.SMALL_BUTTON;
/** Points per second. A faster movement opens or closes the drawer, wherever it is. */
const FLING = 500;

/** Height of the open drawer: that of its rows, limited by the free space. */
export function getDrawerHeight(numCategories: number, limit?: number): number {
  return Math.min(numCategories * ROW_HEIGHT + GRIP_ROOM, limit || DEFAULT_LIMIT);
}

export const getListHeight = (drawerHeight: number) => drawerHeight - GRIP_ROOM;

/** Whether a drawer opens when it is released. Downward velocities are positive. */
export function opensWhenReleased(height: number, openHeight: number, velocity: number): boolean {
  return velocity > FLING || (velocity >= -FLING && height > openHeight / 2);
}

/** The scroll offset that shows a row in the middle of the drawer, or as near to it as the list allows. */
export function getScrollOffset(row: number, numRows: number, drawerHeight: number): number {
  const middle = row * ROW_HEIGHT - (drawerHeight - ROW_HEIGHT) / 2;
  return Math.max(0, Math.min(middle, numRows * ROW_HEIGHT - getListHeight(drawerHeight)));
}

/** The rows that are visible in a drawer scrolled by `offset`. */
export function getRowsInSight(offset: number, drawerHeight: number): { first: number; end: number } {
  return { first: Math.floor(offset / ROW_HEIGHT), end: Math.ceil((offset + drawerHeight) / ROW_HEIGHT) };
}
