import type { Map as LibraryMap } from 'maplibre-gl';

/** A picture counts as complete after this time, ms. Otherwise missing tiles could prevent a game from starting. */
const LATEST_PICTURE = 5000;

/** Calls `run` once when everything visible has been drawn. Gives a function that cancels it. */
export function whenComplete(map: LibraryMap, run: () => void): () => void {
  const stop = () => {
    clearTimeout(timer);
    map.off('render', check);
  };
  const finish = () => {
    stop();
    run();
  };
  const check = () => {
    if (map.loaded()) finish();
  };
  const timer = setTimeout(finish, LATEST_PICTURE);
  map.on('render', check);
  map.triggerRepaint();
  return stop;
}

/**
 * Copies the map's picture. The map has to draw again first, because the browser deletes its picture after showing it.
 */
export function takeStill(map: LibraryMap, edges: HTMLElement): HTMLElement {
  map.redraw();
  const canvas = map.getCanvas();
  const copy = document.createElement('canvas');
  [copy.width, copy.height] = [canvas.width, canvas.height];
  // The map's size may have fractions of points.
  [copy.style.width, copy.style.height] = [canvas.style.width, canvas.style.height];
  copy.getContext('2d')?.drawImage(canvas, 0, 0);
  const still = document.createElement('div');
  still.className = 'map-view-still';
  still.style.setProperty('--ground', map.getContainer().style.getPropertyValue('--ground'));
  still.append(copy, edges.cloneNode(true));
  return still;
}
