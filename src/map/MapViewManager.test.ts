import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { CoordinateBounds } from '@/core/geo/CoordinateBounds';
import { MapSettings } from '@/core/settings/MapSettings';
import type { QVStaticLocation } from '@/data/static/QVStaticLocation';
import type { Box, Camera, MapFeature, Movement, Point } from '@/platform/map-view';
import { MapViewManager, type PickOptions } from './MapViewManager';
import { toBounds } from './mapBox';

const NO_PADDING = { paddingTop: 0, paddingRight: 0, paddingBottom: 0, paddingLeft: 0 };
const WORLD: Box = [-180, -70, 180, 80];

/** The features that a map reports, by their distance from the finger in points. */
type Around = Record<number, MapFeature[]>;

/** A map that shows `visible` and has some features around the finger. */
function setUp({
  visible = null,
  region = WORLD,
  around = {},
  padding = NO_PADDING,
}: {
  visible?: Box | null;
  region?: Box;
  around?: Around;
  padding?: typeof NO_PADDING;
} = {}) {
  const moves: { camera: Camera; how?: Movement }[] = [];
  const within = (reach: number) =>
    Object.entries(around).flatMap(([distance, features]) => (Number(distance) <= reach ? features : []));
  const queryInBox = vi.fn(([left]: Point, [right]: Point) => within((right - left) / 2));
  const manager = new MapViewManager(padding, {
    getZoomInfo: () =>
      ({ coordinateBounds: toBounds(region) }) as ReturnType<
        MapViewManager['mapStyleFactory']['getZoomInfo']
      >,
    isFeatureValid: ({ properties }) => properties?.unknown !== true,
  });
  manager.attach({
    queryAtPoint: () => within(0),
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
    manager.setSize(800, 340);
    expect(moves).toHaveLength(1);
    manager.setSize(400, 740);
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

  test('cuts the world in the Bering Strait on phones of every width', () => {
    const padding = { paddingTop: 234, paddingRight: 28, paddingBottom: 124, paddingLeft: 28 };
    const { manager, lastBounds } = setUp({ padding });
    const edges = Array.from({ length: 120 }, (_, i) => {
      manager.setSize(320 + i, 844);
      manager.defaultZoom();
      const [west, , east] = lastBounds() as Box;
      return `${west} ${east}`;
    });
    expect([...new Set(edges)]).toEqual(['-170 190']);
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

  const TERRITORY = area('territory', 15, { territory: true });
  const location = (id: string) => ({ id }) as unknown as QVStaticLocation;
  const [STATE, TERRITORY_ITSELF] = ['state', 'territory'].map(location);
  const category = {
    sourceLayers: ['countries-base'],
    getLocationByFeature: ({ properties }: { properties: Record<string, unknown> | null }) => {
      if (properties?.unknown) return null;
      return properties?.territory ? TERRITORY_ITSELF : STATE;
    },
    getLocationsFiltered: () => [STATE],
  };
  const tap = (manager: MapViewManager, options?: PickOptions) =>
    manager.getFeatureForMapPoint(category, [100, 100], null, options);

  test.each<[string, Around, MapFeature | null, boolean?]>([
    ['on an islet in a country', { 0: [COUNTRY, ISLET] }, ISLET, true],
    ['in a country, beside an islet', { 0: [COUNTRY], 4: [ISLET] }, ISLET],
    ['in a country, beside an area marked as tiny', { 0: [COUNTRY], 4: [MARKED] }, MARKED],
    ['in a country, near an islet', { 0: [COUNTRY], 6: [ISLET] }, COUNTRY, true],
    ['in a country, beside an enclave', { 0: [COUNTRY], 1: [ENCLAVE] }, COUNTRY, true],
    ['on an enclave', { 0: [COUNTRY, ENCLAVE] }, ENCLAVE, true],
    ['on water between two coasts', { 3: [COUNTRY], 5: [ENCLAVE] }, COUNTRY],
    ['on water, with an islet a little behind the coast', { 3: [COUNTRY], 10: [ISLET] }, ISLET],
    ['on water, with an islet far behind the coast', { 3: [COUNTRY], 12: [ISLET] }, COUNTRY],
    ['on water between two islets', { 4: [MARKED], 6: [ISLET] }, MARKED],
    ['on open water', { 16: [COUNTRY, ISLET] }, null],
    ['on things that are no answer', { 0: [UNKNOWN, RIVER], 5: [UNKNOWN, RIVER] }, null],
    ['on a territory that is never asked for', { 0: [TERRITORY], 1: [COUNTRY] }, TERRITORY, true],
    ['beside such a territory', { 2: [TERRITORY], 8: [COUNTRY] }, COUNTRY],
  ])('%s', async (_, around, selectedFeature, isExact = false) => {
    const { manager } = setUp({ around });
    expect(await tap(manager)).toEqual({ selectedFeature, isExact });
  });

  test('beside a territory means it when a friend asks for it', async () => {
    const { manager } = setUp({ around: { 2: [TERRITORY], 8: [COUNTRY] } });
    expect((await tap(manager, { asked: TERRITORY_ITSELF })).selectedFeature).toBe(TERRITORY);
  });

  test('reaches less far up and down', async () => {
    const { manager, queryInBox } = setUp();
    await tap(manager);
    expect(queryInBox).toHaveBeenLastCalledWith([85, 90], [115, 110], ['countries-base']);
  });

  test('on a small map an islet is touched only right under the finger', async () => {
    const { manager } = setUp({ around: { 0: [COUNTRY], 1: [ISLET] }, visible: WORLD });
    manager.setSize(360, 780);
    expect((await tap(manager)).selectedFeature).toBe(COUNTRY);
  });

  test('without priority for tiny areas, the nearest area counts', async () => {
    const { manager } = setUp({ around: { 3: [COUNTRY], 4: [ISLET] } });
    expect((await tap(manager, { tinyPriority: false })).selectedFeature).toBe(COUNTRY);
  });

  test('that a newer one has overtaken selects nothing', async () => {
    const { manager } = setUp({ around: { 0: [ISLET] } });
    const newer = new AbortController();
    const selection = manager.getFeatureForMapPoint(category, [0, 0], newer.signal);
    newer.abort();
    expect(await selection).toEqual({ selectedFeature: null, isExact: false });
  });
});
