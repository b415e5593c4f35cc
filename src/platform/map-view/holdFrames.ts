import type { Map as LibraryMap } from 'maplibre-gl';

/** After this time an incomplete picture is better than none, ms. */
const LONGEST_HOLD = 1000;

/**
 * Makes the map draw only while it moves, because drawing incomplete pictures takes time that the tiles need. Ends at a
 * touch, or when the returned function is called.
 */
export function holdFrames(map: LibraryMap): () => void {
  let isDue = true;
  const ending = new AbortController();
  const release = () => {
    if (ending.signal.aborted) return;
    ending.abort();
    clearTimeout(timer);
    for (const listener of listeners) listener.unsubscribe();
    // Restores the method of the map's class.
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
