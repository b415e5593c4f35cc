import { beforeAll, expect, test } from 'vitest';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { openWorld } from '@/data/testing/fixture';
import { PIN_SIZE } from '@/map/markers/PinAnnotation';
import type { Point } from '@/platform/map-view';
import { findPin } from './findPin';

beforeAll(openWorld);

const HEAD = 0.64 * PIN_SIZE.height;

/**
 * Taps a point beside the head of Vienna's pin and returns the place that is found. `scale` is in points for each
 * degree.
 */
function tap(scale: number, [x, y]: Point, asked: string): string | null {
  const project = ([longitude, latitude]: readonly [number, number]): Point => [
    scale * longitude,
    -scale * latitude,
  ];
  const places = ['vienna', 'bratislava', 'budapest'].flatMap((id) => QVStaticLocation.getById(id) ?? []);
  const { longitude, latitude } = places[0].getCoordinates();
  const [left, top] = project([longitude, latitude]);
  const found = findPin({ project }, places, [left + x, top - HEAD + y], QVStaticLocation.getById(asked));
  return found?.uuid ?? null;
}

test.each<[string, scale: number, beside: Point, asked: string, found: string | null]>([
  ['the nearest head, whatever is asked', 20, [9, 0], 'vienna', 'bratislava'],
  ['also where pins cover each other', 20, [3, 2], 'bratislava', 'vienna'],
  ['the place asked for among pins that look like one', 3, [0, 0], 'bratislava', 'bratislava'],
  ['but not one that stands apart from them', 3, [0, 0], 'budapest', 'vienna'],
  ['none far from all', 20, [-2 * PIN_SIZE.height, 0], 'vienna', null],
])('%s', (_, scale, beside, asked, found) => {
  expect(tap(scale, beside, asked)).toBe(found);
});
