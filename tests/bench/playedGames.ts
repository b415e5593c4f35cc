// The built app on a page of its own, with an eye on its quick games.
import type { Map as LibraryMap } from 'maplibre-gl';
import { MapContent } from '@/platform/map-view/MapContent';
import * as arcade from '../journeys/arcade.page';
import * as runs from '../journeys/runs.page';

/** As many countries change their colour with a hop. */
const RECOLOURED = ['DEU', 'FRA', 'POL', 'CZE', 'AUT', 'CHE', 'BEL', 'NLD', 'LUX', 'DNK'];

let map: LibraryMap | null = null;
const { draw } = MapContent.prototype;
MapContent.prototype.draw = function (...given) {
  [map] = given;
  draw.apply(this, given);
};

/** Ms from the last touch until its work was done, colours and all. */
let lastTouch = 0;
for (const type of ['pointerup', 'click']) {
  const measure = () => {
    const start = performance.now();
    const stop = new AbortController();
    const end = () => {
      if (!stop.signal.aborted) lastTouch = performance.now() - start;
      stop.abort();
    };
    // Whichever comes first: the next task, or the next frame.
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = end;
    port2.postMessage(null);
    requestAnimationFrame(end);
  };
  addEventListener(type, measure, { capture: true });
}

/** The least that a hop can cost: to find the country under the finger and to recolour ten, in ms. */
function touchBareMap(x: number, y: number): number {
  const start = performance.now();
  map?.queryRenderedFeatures([x, y], { layers: ['border_hop_fill'] });
  for (const id of RECOLOURED)
    map?.setFeatureState({ source: 'countries', sourceLayer: 'countries', id }, { bare: start });
  return performance.now() - start;
}

const games = { ...arcade, ...runs, touchBareMap, getLastTouch: () => lastTouch };

declare global {
  interface Window {
    games: typeof games;
  }
}

window.games = games;
void games.openApp();
