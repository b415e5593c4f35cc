// Opens the built app and measures its reactions to touches in the quick games.
import type { Map as LibraryMap } from 'maplibre-gl';
import { MapContent } from '@/platform/map-view/MapContent';
import * as arcade from '../journeys/arcade.page';
import * as runs from '../journeys/runs.page';

/** Ten countries, about as many as change their colour after a hop. */
const RECOLOURED = ['DEU', 'FRA', 'POL', 'CZE', 'AUT', 'CHE', 'BEL', 'NLD', 'LUX', 'DNK'];

/** Times in ms since the touch. */
interface Touch {
  /** When map and buttons had their new colours. */
  colors: number;
  /** When the browser was free for the next frame. */
  end: number;
}

let map: LibraryMap | null = null;
let start = 0;
let touch: Touch = { colors: 0, end: 0 };

const noteColors = () => {
  if (touch.end === 0) touch.colors = performance.now() - start;
};
const { draw } = MapContent.prototype;
MapContent.prototype.draw = function (...given) {
  [map] = given;
  draw.apply(this, given);
  noteColors();
};
new MutationObserver(noteColors).observe(document, { subtree: true, attributeFilter: ['style'] });

for (const type of ['pointerup', 'click']) {
  const measure = () => {
    start = performance.now();
    const current = { colors: 0, end: 0 };
    touch = current;
    const end = () => {
      current.end ||= performance.now() - start;
    };
    // Ends with the next task or the next frame, whichever comes first.
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = end;
    port2.postMessage(null);
    requestAnimationFrame(end);
  };
  addEventListener(type, measure, { capture: true });
}

/** The reference for a hop: finds the country under the finger and changes the colour of ten. Returns the ms. */
function touchBareMap(x: number, y: number): number {
  const begun = performance.now();
  map?.queryRenderedFeatures([x, y], { layers: ['border_hop_fill'] });
  for (const id of RECOLOURED)
    map?.setFeatureState({ source: 'countries', sourceLayer: 'countries', id }, { bare: begun });
  return performance.now() - begun;
}

const games = { ...arcade, ...runs, touchBareMap, getLastTouch: () => touch };

declare global {
  interface Window {
    games: typeof games;
  }
}

window.games = games;
void games.openApp();
