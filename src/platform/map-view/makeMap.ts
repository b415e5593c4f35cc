import type { Map as LibraryMap, MapOptions } from 'maplibre-gl';
import { Logger } from '../logger';
import { followMapFiles, toOwnScheme } from './files';
import { getSlop, OTHER_GESTURES_OFF } from './gestures';
import { type Library, loadLibrary } from './library';
import { keepWorldInView, ZOOMS } from './worldEdges';

type Start = Pick<MapOptions, 'center' | 'zoom' | 'transformConstrain'> & {
  style: NonNullable<MapOptions['style']>;
};

const OPTIONS: Partial<MapOptions> = {
  ...OTHER_GESTURES_OFF,
  minZoom: ZOOMS.min,
  maxZoom: ZOOMS.max,
  transformRequest: toOwnScheme,
  trackResize: false,
  attributionControl: false,
};

/** Has the graphics learn to draw areas and lines, before there is any data. */
const FIRST_STYLE: Start['style'] = {
  version: 8,
  sources: {
    shape: {
      type: 'geojson',
      data: {
        type: 'Polygon',
        coordinates: [
          [
            [-90, -45],
            [90, -45],
            [0, 45],
            [-90, -45],
          ],
        ],
      },
    },
  },
  layers: [
    { id: 'ground', type: 'background', paint: { 'background-color': '#fff' } },
    { id: 'area', type: 'fill', source: 'shape', paint: { 'fill-color': '#fff' } },
    { id: 'line', type: 'line', source: 'shape', paint: { 'line-color': '#000', 'line-width': 1 } },
  ],
};

/** A map that waits for its first screen. */
let spare: LibraryMap | null = null;
let isSpareWanted = true;

/**
 * Makes the first map before there is a screen for it. The graphics take a while to start, and everything stands still
 * meanwhile, so it is better done while nobody waits.
 */
export async function prepareMap(): Promise<void> {
  try {
    const library = await loadLibrary();
    if (!isSpareWanted) return;
    isSpareWanted = false;
    const container = makeContainer();
    // It has no size beside the page, and another size later would cost as much as a new map.
    container.style.visibility = 'hidden';
    document.body.append(container);
    spare = makeMap(library, container, { style: FIRST_STYLE });
    container.remove();
    container.style.visibility = '';
    spare.once('webglcontextlost', () => {
      spare?.remove();
      spare = null;
    });
  } catch (error) {
    Logger.warn('[MAP] prepareMap', error);
  }
}

/** Puts a map into its place on a screen: the spare one, or a new one. Unseen it waits for its first whole picture. */
export function placeMap(
  library: Library,
  host: HTMLElement,
  { style, ...view }: Start,
  isSeen: boolean,
): LibraryMap {
  isSpareWanted = false;
  const container = spare?.getContainer() ?? makeContainer();
  // Before it is on the page, or it would fade out first.
  if (!isSeen) container.dataset.new = '';
  host.append(container);
  const { clientWidth, clientHeight } = host;
  const transformConstrain = keepWorldInView(clientWidth, clientHeight);
  if (!spare) return makeMap(library, container, { style, ...view, transformConstrain });
  const map = spare;
  spare = null;
  map.setTransformConstrain(transformConstrain);
  const canvas = map.getCanvas();
  if (canvas.clientWidth !== clientWidth || canvas.clientHeight !== clientHeight) map.resize();
  return map.jumpTo(view).setStyle(style, { diff: false });
}

function makeContainer(): HTMLElement {
  const container = document.createElement('div');
  container.className = 'map-view-host';
  return container;
}

function makeMap({ Map: NewMap }: Library, container: HTMLElement, start: Start): LibraryMap {
  const map = new NewMap({
    ...OPTIONS,
    ...start,
    container,
    clickTolerance: getSlop(),
    canvasContextAttributes: { antialias: hasLargePixels() },
  });
  followMapFiles(map);
  return map;
}

/** There coasts look frayed. Phones and tablets have small pixels, or better use for their time. */
const hasLargePixels = () => devicePixelRatio < 2 && matchMedia('(pointer: fine)').matches;
