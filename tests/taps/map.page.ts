// Runs in the browser: the game's map of one category, which records the answer to every tap.
import type { Position } from 'geojson';
import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { toY } from '@/core/geo/mercator';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { MapStyleFactory } from '@/map/MapStyleFactory';
import { MapserverManager } from '@/map/MapserverManager';
import { MapViewManager } from '@/map/MapViewManager';
import { random } from '@/platform/clock';
import { type Box, type MapFeature, MapView, type Point } from '@/platform/map-view';

export type Properties = Record<string, unknown>;

export interface Answer {
  /** The English title. */
  title: string;
  /** False if the tap was only near the area. */
  isExact: boolean;
}

const NO_PADDING = { paddingTop: 0, paddingRight: 0, paddingBottom: 0, paddingLeft: 0 };
/** Ms between two checks whether the map has stopped moving. */
const PAUSE = 400;
const PATIENCE = 5000;
/** Taps on one spot that follow sooner, in ms, are one touch. */
const QUICK = 350;
/** How far beside their goal the measured taps are, in points. */
const BESIDE = 5;

const factory = new MapStyleFactory();
const manager = new MapViewManager(NO_PADDING, factory);
const answers: (Answer | null)[] = [];
let category: QVStaticCategory | null = null;

/** Opens the map of a category, given by its English title. */
export async function open(title: string): Promise<void> {
  await SettingsManager.initialize(() => {});
  await MapserverManager.initialize(() => {});
  await DatabaseManager.initializeStaticRealm();
  await DatabaseManager.openOutlines();
  category = QVStaticCategory.getByTitle(title);
  if (!category) throw new Error(`There is no "${title}"`);
  const style = factory.getStyleForCategory(category);

  document.body.style.cssText = 'position: fixed; inset: 0; margin: 0';
  await new Promise<void>((resolve) => {
    const map = createElement(MapView, {
      ref: manager.attach,
      onLayout: manager.setSize,
      style,
      camera: MapUtils.getMapCameraForZoomInfo(factory.getZoomInfo(), NO_PADDING),
      gestures: { pan: true, zoom: false },
      onMapLoaded: resolve,
      onPress: async ({ point }) => {
        const { selectedFeature, isExact } = await manager.getFeatureForMapPoint(category, point);
        const title = selectedFeature && titleOf(selectedFeature);
        answers.push(title ? { title, isExact } : null);
      },
    });
    createRoot(document.body).render(map);
  });
}

const titleOf = (feature: { properties: Properties }) =>
  category?.getLocationByFeature(feature)?.title_en ?? null;

/** The titles of the locations that map features with these properties stand for. */
export const titlesOf = (areas: Properties[]) => areas.map((properties) => titleOf({ properties }));

/** The answer to the last tap; null if it hit nothing. Waits until another tap on the same spot is one of its own. */
export async function nextAnswer(): Promise<Answer | null> {
  const latest = performance.now() + PATIENCE;
  while (answers.length === 0) {
    if (performance.now() > latest) throw new Error('The map did not notice a tap');
    await new Promise((resolve) => setTimeout(resolve));
  }
  await new Promise((resolve) => setTimeout(resolve, QUICK));
  return answers.shift() ?? null;
}

/** Moves the map, waits until it is drawn, and returns what it shows. */
export async function look(bounds: Box | null): Promise<{ box: Box; tiny: string[]; asked: string[] }> {
  const padding = { top: 0, right: 0, bottom: 0, left: 0 };
  if (bounds) manager.setCamera({ bounds, padding }, false);
  // Until the tiles of a view are drawn, taps are answered by the coarser outlines of the last one. On a busy machine
  // this takes long.
  const source = MapConstants.getSourceForCategoryType(category?.categoryType ?? '');
  let areas: MapFeature[] = [];
  for (let before = ''; ; ) {
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
    if (source && !manager.mapView?.hasLoaded(source)) continue;
    areas = manager.mapView?.queryInBox([0, 0], [innerWidth, innerHeight], category?.sourceLayers) ?? [];
    const shapes = JSON.stringify(areas.map(({ geometry }) => geometry));
    if (shapes === before) break;
    before = shapes;
  }
  const tiny = new Set(areas.filter(MapUtils.isTinyCountry).flatMap((area) => titleOf(area) ?? []));
  const asked = category?.getLocationsFiltered().flatMap(({ title_en }) => title_en ?? []) ?? [];
  return { box: manager.mapView?.visibleBounds() ?? [0, 0, 0, 0], tiny: [...tiny], asked };
}

export const getAreaCategories = () =>
  [...QVStaticCategory.getAll()].flatMap((each) => (each.isBoundaryCategory && each.title_en) || []);

type Line = [from: Point, to: Point];

/** The outlines that the map draws of all areas that can be asked for, in points of the screen. */
function readOutlines(): Map<string, Line[]> {
  const [west, south, east, north] = manager.mapView?.visibleBounds() ?? [0, 0, 0, 0];
  const top = toY(north);
  const toPoint = ([longitude, latitude]: Position): Point => [
    ((((longitude - west) % 360) + 360) % 360) * (innerWidth / (east - west)),
    ((top - toY(latitude)) / (top - toY(south))) * innerHeight,
  ];
  const outlines = new Map(
    category?.getLocationsFiltered().map(({ title_en }): [string, Line[]] => [title_en ?? '', []]),
  );
  for (const area of findAreas([0, 0], [innerWidth, innerHeight])) {
    const { geometry } = area;
    if (geometry.type !== 'Polygon' && geometry.type !== 'MultiPolygon') continue;
    const parts = geometry.type === 'Polygon' ? [geometry.coordinates] : geometry.coordinates;
    const lines = parts.flat().flatMap((ring) => {
      const points = ring.map(toPoint);
      return points.slice(1).map((point, i): Line => [points[i], point]);
    });
    // An area on both edges of the world has lines across the whole screen.
    const drawn = lines.filter(([[from], [to]]) => Math.abs(from - to) < innerWidth / 2);
    outlines.get(titleOf(area) ?? '')?.push(...drawn);
  }
  return outlines;
}

const findAreas = (from: Point, to: Point) =>
  manager.mapView?.queryInBox(from, to, category?.sourceLayers) ?? [];

function getDistance([x, y]: Point, [[fromX, fromY], [toX, toY]]: Line): number {
  const [across, down] = [toX - fromX, toY - fromY];
  const share = ((x - fromX) * across + (y - fromY) * down) / (across ** 2 + down ** 2 || 1);
  const along = Math.min(Math.max(share, 0), 1);
  return Math.hypot(x - fromX - along * across, y - fromY - along * down);
}

async function tap(point: Point, tinyPriority = true): Promise<string | null> {
  const { selectedFeature } = await manager.getFeatureForMapPoint(category, point, null, { tinyPriority });
  return selectedFeature && titleOf(selectedFeature);
}

/** Taps at random on water beside coasts. Returns the share of taps that choose another area than the nearest. */
export async function missCoasts(taps: number, tinyPriority: boolean): Promise<number> {
  const outlines = [...readOutlines()];
  let [tapped, missed] = [0, 0];
  while (tapped < taps) {
    const point: Point = [random() * innerWidth, random() * innerHeight];
    const [x, y] = point;
    if (findAreas(point, point).length > 0) continue;
    const near = new Set(findAreas([x - BESIDE, y - BESIDE], [x + BESIDE, y + BESIDE]).map(titleOf));
    const [nearest] = outlines
      .filter(([title]) => near.has(title))
      .map(([title, lines]) => ({
        title,
        distance: Math.min(...lines.map((line) => getDistance(point, line))),
      }))
      .sort((a, b) => a.distance - b.distance);
    if (!nearest || nearest.distance > BESIDE) continue;
    tapped++;
    if ((await tap(point, tinyPriority)) !== nearest.title) missed++;
  }
  return missed / taps;
}

/** Aims at each area that is hard to hit, up to 5 points beside its middle. Returns the shares of taps that hit it. */
export async function aimAtSmallAreas(): Promise<Record<string, number>> {
  const small = new Set(
    findAreas([0, 0], [innerWidth, innerHeight]).filter(MapUtils.isTinyCountry).map(titleOf),
  );
  const shares: Record<string, number> = {};
  for (const [title, lines] of readOutlines()) {
    if (!small.has(title) || lines.length === 0) continue;
    const [x, y] = [0, 1].map((axis) => {
      const all = lines.map(([point]) => point[axis]);
      return (Math.min(...all) + Math.max(...all)) / 2;
    });
    const hits: boolean[] = [];
    for (let across = -BESIDE; across <= BESIDE; across++)
      for (let down = -BESIDE; down <= BESIDE; down++)
        if (Math.hypot(across, down) <= BESIDE) hits.push((await tap([x + across, y + down])) === title);
    shares[title] = hits.filter(Boolean).length / hits.length;
  }
  return shares;
}
