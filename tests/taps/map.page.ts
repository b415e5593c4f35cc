// Runs in the browser: the game's map of one category, which records the answer to every tap.
import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import { MapConstants } from '@/core/geo/MapConstants';
import { MapUtils } from '@/core/geo/MapUtils';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { DatabaseManager } from '@/data/DatabaseManager';
import { QVStaticCategory } from '@/data/static/QVStaticCategory';
import { MapStyleFactory } from '@/map/MapStyleFactory';
import { MapserverManager } from '@/map/MapserverManager';
import { MapViewManager } from '@/map/MapViewManager';
import { type Box, type MapFeature, MapView } from '@/platform/map-view';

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

const factory = new MapStyleFactory();
const manager = new MapViewManager(NO_PADDING, factory);
const answers: (Answer | null)[] = [];
let category: QVStaticCategory | null = null;

/** Opens the map of a category, given by its English title. */
export async function open(title: string): Promise<void> {
  await SettingsManager.initialize(() => {});
  await MapserverManager.initialize(() => {});
  await DatabaseManager.initializeStaticRealm();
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

/** The answer to the last tap; null if it hit nothing. */
export async function nextAnswer(): Promise<Answer | null> {
  const latest = performance.now() + PATIENCE;
  while (answers.length === 0) {
    if (performance.now() > latest) throw new Error('The map did not notice a tap');
    await new Promise((resolve) => setTimeout(resolve));
  }
  return answers.shift() ?? null;
}

/** Moves the map, waits until it is drawn, and returns what it shows. */
export async function look(bounds: Box | null): Promise<{ box: Box; tiny: string[] }> {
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
  return { box: manager.mapView?.visibleBounds() ?? [0, 0, 0, 0], tiny: [...tiny] };
}
