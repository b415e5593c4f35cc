import type { Map as LibraryMap } from 'maplibre-gl';

/** By then a half-built picture is better than none, in ms. */
const LONGEST_HOLD = 1000;

/**
 * While the tiles of a new picture come in, the map draws only where it moves: pictures that are half built would take
 * the time that the tiles need. A touch ends it, and so does the answer.
 */
export function holdFrames(map: LibraryMap): () => void {
  let isDue = true;
  const ending = new AbortController();
  const release = () => {
    if (ending.signal.aborted) return;
    ending.abort();
    clearTimeout(timer);
    for (const listener of listeners) listener.unsubscribe();
    // The map's class has its own still.
    delete (map as Partial<LibraryMap>).triggerRepaint;
    map.triggerRepaint();
  };
  const settle = () => {
    isDue = false;
  };
  const follow = () => {
    isDue = true;
    map.triggerRepaint();
  };
  const { triggerRepaint } = map;
  map.triggerRepaint = () => {
    if (isDue || map.isMoving() || map.areTilesLoaded()) triggerRepaint.call(map);
  };
  const listeners = [map.on('render', settle), map.on('move', follow)];
  const timer = setTimeout(release, LONGEST_HOLD);
  const { signal } = ending;
  for (const touch of ['pointerdown', 'wheel']) {
    map.getContainer().addEventListener(touch, release, { signal, passive: true });
  }
  return release;
}
