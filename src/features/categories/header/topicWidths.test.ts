import { expect, test } from 'vitest';
import { getCutShare, getSpareWidth } from './topicWidths';

test.each([
  ['topics that fit exactly', Array(16).fill(60), 300, 4],
  ['one that is cut already', [50, 90, 130, 150, 60, 80], 320, 0],
  ['a few that all fit', [60, 60, 60], 300, 0],
])('%s', (_, widths, room, spare) => {
  expect(getSpareWidth(widths, room)).toBe(spare);
  const share = getCutShare(widths, room, spare);
  if (share !== null) expect(Math.abs(share - 0.5)).toBeLessThanOrEqual(0.2);
});
