import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { MapSettings } from '@/core/settings/MapSettings';
import type { Box, Camera, MapFeature, Movement, Point } from '@/platform/map-view';
import { MapViewManager } from './MapViewManager';
import { toBounds } from './mapBox';

const NO_PADDING = { paddingTop: 0, paddingRight: 0, paddingBottom: 0, paddingLeft: 0 };
const WORLD: Box = [-180, -70, 180, 80];

/** The features that a map reports right under the finger, so near that it touches them, and around it. */
interface Found {
  exact?: MapFeature[];
  touched?: MapFeature[];
  broad?: MapFeature[];
}

/** A map that shows `visible` and has the given features at a point. */
function setUp({
  visible = null,
  region = WORLD,
  exact = [],
  touched = [],
  broad = [],
  padding = NO_PADDING,
}: Found & { visible?: Box | null; region?: Box; padding?: typeof NO_PADDING } = {}) {
  const moves: { camera: Camera; how?: Movement }[] = [];
  const queryInBox = vi.fn(([left]: Point, [right]: Point) => (right - left > 20 ? broad : touched));
  const manager = new MapViewManager(padding, {
    getZoomInfo: () =>
      ({ coordinateBounds: toBounds(region) }) as ReturnType<
        MapViewManager['mapStyleFactory']['getZoomInfo']
      >,
    isFeatureValid: ({ properties }) => properties?.unknown !== true,
  });
  manager.attach({
    queryAtPoint: () => exact,
    queryInBox,
    hasLoaded: () => true,
    visibleBounds: () => visible,
    project: () => [10, 20],
    move: (camera, how) => moves.push({ camera, how }),
  });
  return { manager, moves, queryInBox, lastBounds: () => boundsOf(moves.at(-1)?.camera) };
}

const boundsOf = (camera?: Camera) =>
  camera && 'bounds' in camera ? camera.bounds.map((edge) => Math.round(edge * 100) / 100) : camera;
const bounds = (west: number, south: number, east: number, north: number): CoordinateBounds =>
  toBounds([west, south, east, north]);

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(MapSettings, 'getAnimateMap').mockReturnValue(true);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

describe('camera', () => {
  test('takes what a map can show and refuses the rest', () => {
    const { manager, moves } = setUp();
    const padding = { top: 0, right: 0, bottom: 0, left: 0 };
    manager.setCamera({ center: [200, 95], zoom: 3 }, false);
    manager.setCamera({ bounds: [0, -10, 10, 0], padding }, false);
    manager.setCamera({ bounds: [0, 0, 10, 95], padding }, false);
    manager.setCamera({ bounds: [20, 10, -20, 30], padding }, false);
    const seen = moves.map(({ camera }) => camera);
    expect(seen).toEqual([
      { center: [180, 90], zoom: 3 },
      { bounds: [0, -10, 10, 0.01], padding },
      { bounds: [0, -0.01, 10, 90], padding },
      { center: [0, 20], zoom: 0 },
    ]);

    const callback = vi.fn();
    const { lastZoomInfo } = manager;
    manager.setCamera({ center: [Number.NaN, 0] }, false, callback);
    manager.setCamera({ bounds: [0, 10, 10, 10], padding }, false, callback);
    vi.runAllTimers();
    expect(moves).toHaveLength(4);
    expect(callback).not.toHaveBeenCalled();
    expect(manager.lastZoomInfo).toBe(lastZoomInfo);
  });

  test('calls back when the move is over, unless the screen has moved on', () => {
    const { manager, moves } = setUp();
    const callback = vi.fn();
    manager.setCamera({ center: [0, 0] }, true, callback);
    vi.advanceTimersByTime(300);
    expect(callback).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(callback).toHaveBeenCalledOnce();

    vi.mocked(MapSettings.getAnimateMap).mockReturnValue(false);
    manager.setCamera({ center: [0, 0] }, true, callback);
    manager.clearTimeouts();
    vi.runAllTimers();
    expect(callback).toHaveBeenCalledOnce();
    expect(moves.map(({ how }) => how)).toEqual([
      { duration: 300, easing: 'ease' },
      { duration: 1, easing: 'linear' },
    ]);
  });

  test('frames the last view again after the map has turned', () => {
    const { manager, moves } = setUp();
    manager.setSize(400, 800);
    manager.setSize(800, 400);
    manager.onOrientationChange();
    expect(moves).toEqual([]);
    manager.setCamera({ center: [5, 5] }, true);
    manager.setSize(790, 400);
    expect(moves).toHaveLength(1);
    manager.setSize(400, 790);
    expect(moves.at(-1)).toEqual({ camera: { center: [5, 5] }, how: { duration: 1, easing: 'linear' } });
  });

  test('fits a region between the cards of a map that has turned', () => {
    const { manager, moves } = setUp({ region: [-10, 35, 40, 70] });
    manager.setSize(800, 400);
    manager.zoomPadding = { ...NO_PADDING, paddingLeft: 300 };
    manager.defaultZoom();
    manager.zoomPadding = { ...NO_PADDING, paddingTop: 200 };
    manager.setSize(400, 800);
    const { camera } = moves.at(-1) ?? {};
    manager.defaultZoom();
    expect(moves).toHaveLength(3);
    expect(camera).toEqual(moves.at(-1)?.camera);
    expect(camera).not.toEqual(moves[0].camera);
  });

  test.each<[Box, CoordinateBounds]>([
    [
      [0, 0, 20, 10],
      { crossDateline: false, sw: { longitude: 1, latitude: 0.5 }, ne: { longitude: 18, latitude: 9 } },
    ],
    [
      [170, 0, 190, 10],
      { crossDateline: true, sw: { longitude: 188, latitude: 0.5 }, ne: { longitude: 171, latitude: 9 } },
    ],
    [
      [-190, 0, -170, 10],
      { crossDateline: true, sw: { longitude: 188, latitude: 0.5 }, ne: { longitude: 171, latitude: 9 } },
    ],
  ])('sees %s between its cards', async (visible, expected) => {
    const padding = { paddingTop: 20, paddingRight: 40, paddingBottom: 10, paddingLeft: 20 };
    const { manager } = setUp({ visible, padding });
    manager.setSize(200, 100);
    expect(await manager.getVisibleBounds()).toEqual(expected);
    expect(await manager.getVisibleBounds(true)).toEqual({
      sw: { longitude: visible[0], latitude: visible[1] },
      ne: { longitude: visible[2], latitude: visible[3] },
    });
  });

  test('moves only to what is not visible yet', async () => {
    const { manager, moves, lastBounds } = setUp({ visible: [0, 0, 40, 40], region: [-50, -50, 100, 70] });
    await manager.setVisibleCoordinatesBounds(bounds(10, 10, 20, 20), true);
    expect(moves).toEqual([]);
    await manager.setVisibleCoordinatesBounds(bounds(10, 10, 20, 20), true, true);
    expect(lastBounds()).toEqual([10, 10, 20, 20]);
    await manager.setVisibleCoordinatesBounds(bounds(-90, 10, 20, 85), true);
    expect(lastBounds()).toEqual([-50, 10, 20, 70]);
  });

  test('shows a place outside the region of its map', async () => {
    const { manager, lastBounds } = setUp({ region: [-125, 25, -66, 49] });
    await manager.zoomToPaddedBounds(bounds(-156, 20, -155, 21), true);
    expect(lastBounds()).toEqual([-163, 13, -148, 28]);
  });

  test.each<[string, Box, CoordinateBounds, Box | null]>([
    [
      'a view that is too wide comes closer',
      [-80, -50, 80, 50],
      bounds(0, 0, 10, 10),
      [-25, -22.5, 35, 32.5],
    ],
    ['a near view stays', [-20, -20, 30, 30], bounds(0, 0, 10, 10), null],
    ['a near view keeps its size on its way', [60, 0, 80, 20], bounds(0, 0, 10, 10), [-5, -5, 15, 15]],
    ['also over the 180th meridian', [130, -30, 150, -10], bounds(175, -20, 185, -10), [170, -25, 190, -5]],
  ])('%s', async (_, visible, markers, expected) => {
    const { manager, moves, lastBounds } = setUp({ visible });
    const zoomBounds = { ...markers, numberOfAnnotations: 1, minLatitudeSpread: -1, minLongitudeSpread: -1 };
    await manager.zoomMapToZoomBounds(true, zoomBounds);
    if (expected) expect(lastBounds()).toEqual(expected);
    else expect(moves).toEqual([]);
  });
});

describe('a tap', () => {
  const area = (name: string, points: number, more: object = {}): MapFeature => ({
    layer: 'countries-base',
    properties: { name, ...more },
    get geometry(): never {
      throw new Error('The map takes too long to work it out.');
    },
    points,
  });
  const COUNTRY = area('country', 800);
  const ENCLAVE = area('enclave', 90);
  const ISLET = area('islet', 12);
  const MARKED = area('marked', 500, { TINY: 1 });
  const UNKNOWN = area('unknown', 5, { unknown: true });
  const RIVER: MapFeature = {
    layer: 'rivers',
    properties: { name: 'river' },
    geometry: { type: 'LineString', coordinates: [] },
  };

  test.each<[string, Found, MapFeature | null, boolean]>([
    ['on an islet in a country', { exact: [COUNTRY, ISLET], broad: [MARKED] }, ISLET, true],
    ['that touches an islet', { exact: [COUNTRY], touched: [COUNTRY, ISLET] }, ISLET, false],
    ['that touches an area marked as tiny', { exact: [COUNTRY], touched: [MARKED] }, MARKED, false],
    ['in a country, near an islet', { exact: [COUNTRY], broad: [COUNTRY, ISLET] }, COUNTRY, true],
    ['in the sea, near an islet', { broad: [COUNTRY, ISLET] }, ISLET, false],
    ['in a country, near an enclave', { exact: [COUNTRY], broad: [ENCLAVE] }, COUNTRY, true],
    ['on an enclave', { exact: [COUNTRY, ENCLAVE], broad: [] }, ENCLAVE, true],
    ['in the sea, near a coast', { broad: [COUNTRY] }, COUNTRY, false],
    ['on things that are no answer', { exact: [UNKNOWN, RIVER], broad: [RIVER] }, null, false],
  ])('%s', async (_, features, selectedFeature, isExact) => {
    const { manager } = setUp(features);
    const selection = await manager.getFeatureForMapPoint({ sourceLayers: undefined }, [100, 100]);
    expect(selection).toEqual({ selectedFeature, isExact });
  });

  test('looks around the finger only as far as a finger misses', async () => {
    const { manager, queryInBox } = setUp();
    await manager.getFeatureForMapPoint({ sourceLayers: ['states'] }, [100, 100]);
    expect(queryInBox).toHaveBeenCalledWith([85, 90], [115, 110], ['states']);
  });

  test('on a small map an islet is touched only right under the finger', async () => {
    const { manager, queryInBox } = setUp({ exact: [COUNTRY], visible: WORLD });
    manager.setSize(360, 780);
    await manager.getFeatureForMapPoint({ sourceLayers: undefined }, [100, 100]);
    expect(queryInBox).toHaveBeenCalledWith([99.75, 99.75], [100.25, 100.25], undefined);
  });

  test('without priority for tiny areas, what lies under the finger counts', async () => {
    const { manager } = setUp({ exact: [COUNTRY], broad: [ISLET] });
    const options = { tinyPriority: false };
    const selection = await manager.getFeatureForMapPoint({ sourceLayers: [] }, [0, 0], null, options);
    expect(selection.selectedFeature).toBe(COUNTRY);
  });

  test('that a newer one has overtaken selects nothing', async () => {
    const { manager } = setUp({ exact: [ISLET] });
    const newer = new AbortController();
    const selection = manager.getFeatureForMapPoint({ sourceLayers: [] }, [0, 0], newer.signal);
    newer.abort();
    expect(await selection).toEqual({ selectedFeature: null, isExact: false });
  });
});
