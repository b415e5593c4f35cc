import type { Map as LibraryMap, MapOptions } from 'maplibre-gl';
import { whenIdle } from '../idle';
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

/** Prepares the graphics for areas and lines before there is any data. */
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

/** A prepared map that no screen uses yet. */
let spare: LibraryMap | null = null;
let isSpareWanted = true;

/**
 * Creates the first map before a screen needs it. Starting the graphics blocks the page for a moment, so it is done
 * while the player isn't waiting.
 */
export async function prepareMap(): Promise<void> {
  try {
    const library = await loadLibrary();
    await whenIdle();
    if (!isSpareWanted) return;
    isSpareWanted = false;
    const container = makeContainer();
    // The hidden map gets the size of the page, because changing the size later is as slow as creating a new map.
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

/**
 * Puts the prepared map, or a new one, into a screen. Unless `isSeen`, it stays invisible until its first picture is
 * complete.
 */
export function placeMap(
  library: Library,
  host: HTMLElement,
  { style, ...view }: Start,
  isSeen: boolean,
): LibraryMap {
  isSpareWanted = false;
  const container = spare?.getContainer() ?? makeContainer();
  // This has to be set before the map is on the page. Otherwise it would fade out first.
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

/**
 * On such screens coastlines look jagged. Phones and tablets have smaller pixels, or need the time for other things.
 */
const hasLargePixels = () => devicePixelRatio < 2 && matchMedia('(pointer: fine)').matches;
