import { expect, test } from 'vitest';
import {
  getDrawerHeight,
  getRowsInSight,
  getScrollOffset,
  opensWhenReleased,
  ROW_HEIGHT,
} from './drawerRules';

test('a drawer is as high as its rows, as far as there is room', () => {
  expect(getDrawerHeight(3, 500)).toBe(3 * ROW_HEIGHT + 16);
  expect(getDrawerHeight(40, 500)).toBe(500);
  expect(getDrawerHeight(40)).toBe(144);
});

test.each([
  ['flung down from low', 40, 501, true],
  ['flung up from high', 390, -501, false],
  ['let go above half', 201, -500, true],
  ['let go at half', 200, 500, false],
])('%s', (_, height, velocity, opens) => {
  expect(opensWhenReleased(height, 400, velocity)).toBe(opens);
});

test('the current row comes to the middle, and the rows that show then are known', () => {
  const offsets = [0, 20, 39].map((row) => getScrollOffset(row, 40, 400));
  expect(offsets).toEqual([0, 20 * ROW_HEIGHT - (400 - ROW_HEIGHT) / 2, 40 * ROW_HEIGHT - 384]);
  expect(getRowsInSight(offsets[1], 400)).toEqual({ first: 15, end: 26 });
  expect(getRowsInSight(offsets[2], 400).end).toBeGreaterThanOrEqual(40);
});
