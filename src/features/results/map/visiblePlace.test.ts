import { expect, test } from 'vitest';
import type { Box } from '@/platform/map-view';
import { findVisiblePlace, insetView } from './visiblePlace';

/** The outline of a box with a point every half degree. */
function outline([west, south, east, north]: Box): number[] {
  const corners = [south, west, south, east, north, east, north, west, south, west];
  return [0, 2, 4, 6].flatMap((i) => {
    const [fromY, fromX, toY, toX] = corners.slice(i, i + 4);
    const steps = 2 * Math.max(Math.abs(toX - fromX), Math.abs(toY - fromY));
    return Array.from({ length: steps }, (_, step) => [
      fromY + (step / steps) * (toY - fromY),
      fromX + (step / steps) * (toX - fromX),
    ]).flat();
  });
}

const farEast: Box = [170, -5, 180, 5];
const farWest: Box = [-180, -5, -176, 5];

test.each<[string, Box[], Box, [longitude: number, latitude: number] | null]>([
  ['an area that reaches out of the view', [[20, -10, 120, 10]], [0, -30, 40, 30], [30, 0]],
  [
    'the largest part that shows',
    [
      [-9, -9, -3, -3],
      [2, -9, 4, 9],
      [6, 2, 9, 5],
    ],
    [-10, -10, 10, 10],
    [-6, -6],
  ],
  [
    'around a lake',
    [
      [0, -6, 26, 6],
      [2, -4, 12, 4],
    ],
    [-10, -10, 30, 10],
    [19, 0],
  ],
  ['a view across the 180th meridian', [farEast, farWest], [-200, -20, -170, 20], [175, 0]],
  ['too little of it shows', [[20, -10, 120, 10]], [0, -30, 21, 30], null],
  ['nothing of it shows', [[20, -10, 120, 10]], [0, -30, 19, 30], null],
])('%s', (_, boxes, view, expected) => {
  const found = findVisiblePlace(new Float32Array(boxes.flatMap(outline)), view, 1);
  if (!expected || !found) {
    expect(found).toBe(expected);
    return;
  }
  expect(Math.hypot(found.longitude - expected[0], found.latitude - expected[1])).toBeLessThan(1.5);
});

test('edges in points count from the edges of the map, also where it is stretched', () => {
  // The whole world in Mercator's projection is as wide as it is high.
  const [west, south, east, north] = insetView([-180, -85.0511, 180, 85.0511], 360, {
    top: 180,
    bottom: 90,
    sides: 60,
  });
  expect([west, east]).toEqual([-120, 120]);
  expect(north).toBeCloseTo(0);
  expect(south).toBeCloseTo(-66.51, 1);
});
