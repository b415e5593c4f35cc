import type { Map as LibraryMap } from 'maplibre-gl';
import { expect, test } from 'vitest';
import { POLE, pointOf } from './queries';

test.each([-1, 1])('a place at a pole is drawn at the edge of the map: %s', (side) => {
  const toY = (latitude: number) => -Math.log(Math.tan(Math.PI / 4 + (latitude * Math.PI) / 360));
  const project = ([x, latitude]: [number, number]) => ({ x, y: toY(latitude) });
  const map = { project } as unknown as LibraryMap;
  expect(pointOf(map, [0, side * 90], 0)).toEqual([0, toY(side * POLE)]);
  expect(pointOf(map, [0, side * 60], 0)).toEqual([0, toY(side * 60)]);
});
