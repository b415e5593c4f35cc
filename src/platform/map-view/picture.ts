import type { Map as LibraryMap } from 'maplibre-gl';

/** Tiles that never come must not keep a game from starting, so a picture counts as complete after this time. */
const LATEST_PICTURE = 5000;

/** Runs once when everything that the map shows now is drawn; gives a way to cancel. */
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

/** Copies what the map shows. Its own drawing is gone as soon as the browser has shown it, hence drawn anew. */
export function takeStill(map: LibraryMap, edges: HTMLElement): HTMLElement {
  map.redraw();
  const canvas = map.getCanvas();
  const copy = document.createElement('canvas');
  [copy.width, copy.height] = [canvas.width, canvas.height];
  // The map's size in points has fractions, so that its pixels are the screen's.
  [copy.style.width, copy.style.height] = [canvas.style.width, canvas.style.height];
  copy.getContext('2d')?.drawImage(canvas, 0, 0);
  const still = document.createElement('div');
  still.className = 'map-view-still';
  still.style.setProperty('--ground', map.getContainer().style.getPropertyValue('--ground'));
  still.append(copy, edges.cloneNode(true));
  return still;
}
