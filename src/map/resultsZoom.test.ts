import { expect, test } from 'vitest';
import type { Coordinate } from '@/core/geo/CoordinateBounds';
import type { Box, Camera } from '@/platform/map-view';
import { MapViewManager } from './MapViewManager';
import { toBounds } from './mapBox';
import { type ResultsScene, zoomToResults } from './resultsZoom';
import { getZoomBounds } from './zoomRules';

const SIZE = { width: 400, height: 800 };
const NO_PADDING = { paddingTop: 0, paddingRight: 0, paddingBottom: 0, paddingLeft: 0 };

const WORLD: Box = [-180, -70, 180, 80];

type Scene = Partial<ResultsScene> & { points: Coordinate[]; region?: Box };

/** Where the camera goes on a map that shows `visible`; null if it stays. */
async function zoom(visible: Box, { region = WORLD, ...scene }: Scene) {
  let target: Camera | null = null;
  const manager = new MapViewManager(NO_PADDING, {
    getZoomInfo: () => ({ coordinateBounds: toBounds(region) }) as never,
    isFeatureValid: () => true,
  });
  manager.attach({
    queryAtPoint: () => [],
    queryInBox: () => [],
    project: ([x, y]) => [((x - visible[0]) / 40) * SIZE.width, ((y - visible[1]) / 80) * SIZE.height],
    hasLoaded: () => true,
    visibleBounds: () => visible,
    move: (camera) => {
      target = camera;
    },
  });
  manager.setSize(SIZE.width, SIZE.height);
  const zoomBounds = getZoomBounds(scene.points, scene.points);
  await zoomToResults(manager, { map: 'world', longestName: 11, hasMiss: true, zoomBounds, ...scene });
  return target as Camera | null;
}

const at = (longitude: number, latitude = 0): Coordinate => ({ longitude, latitude });
const rounded = (camera: Camera | null) =>
  camera && 'bounds' in camera ? camera.bounds.map((edge) => Math.round(edge) || 0) : camera;

const NEAR: Box = [-20, -40, 20, 40];

test.each<[string, Box, Scene, unknown]>([
  ['all in view', NEAR, { points: [at(0), at(14)] }, null],
  ['a name would be cut at the edge', NEAR, { growOnly: true, points: [at(0), at(16)] }, [-20, -40, 22, 40]],
  ['two on each other’s toes are drawn apart', NEAR, { points: [at(0), at(4)] }, [-9, 0, 13, 0]],
  [
    'so are neighbours across the 180th meridian',
    [160, -40, 200, 40],
    { points: [at(179), at(-178)] },
    [173, 0, 189, 0],
  ],
  ['all in view across the 180th meridian', [-200, -40, -160, 40], { points: [at(172), at(-174)] }, null],
  [
    'a chosen answer beyond the 180th meridian widens the view eastwards',
    [140, -40, 180, 40],
    { growOnly: true, points: [at(150), at(-170)] },
    [137, -40, 198, 40],
  ],
  [
    'a miss beyond the 180th meridian is shown with the place',
    [140, -40, 180, 40],
    { points: [at(150), at(-150)] },
    [142, -8, 218, 8],
  ],
  ['three close together fill half of the view', NEAR, { points: [at(0), at(2), at(4, 4)] }, [-2, -2, 6, 6]],
  ['a miss out of view on the world', NEAR, { points: [at(0), at(60)] }, [-8, -8, 68, 8]],
  ['a miss on the other side of the world', NEAR, { points: [at(-80), at(97)] }, [-88, -8, 105, 8]],
  [
    'a chosen answer west of the view widens it westwards',
    NEAR,
    { growOnly: true, points: [at(0), at(-30)] },
    [-38, -40, 23, 40],
  ],
  [
    'a miss beside what is left of a continent shows the whole of it',
    NEAR,
    { map: 'continent', region: [-30, -30, 50, 30], points: [at(0), at(45)] },
    [-45, -30, 65, 30],
  ],
  [
    'places far off their continent are shown with the miss',
    NEAR,
    { map: 'continent', region: [-30, -30, 50, 30], points: [at(90), at(10)] },
    [2, -8, 98, 8],
  ],
  ['a miss in view of a country', NEAR, { map: 'country', points: [at(0), at(12)] }, null],
  [
    'a miss beyond a country keeps all of it',
    NEAR,
    { map: 'country', region: [-15, -5, 15, 5], points: [at(0), at(30)] },
    [-15, -5, 30, 5],
  ],
  [
    'a right answer out of view is panned to',
    NEAR,
    { map: 'country', hasMiss: false, points: [at(30, 20)] },
    { center: [30, 20] },
  ],
  ['nothing to show', NEAR, { points: [], zoomBounds: null }, null],
])('%s', async (_, visible, scene, expected) => {
  expect(rounded(await zoom(visible, scene))).toEqual(expected);
});
