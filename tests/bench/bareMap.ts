// The reference for map benchmarks: a page with nothing but maplibre and the installed map data.
import { addProtocol, Map as LibraryMap, type StyleSpecification, setWorkerUrl } from 'maplibre-gl';
import workerUrl from 'maplibre-gl/dist/maplibre-gl-worker.mjs?worker&url';
import { files } from '@/platform/files';
import { OWN_SCHEME, readMapFilesWith, serveFile, toOwnScheme } from '@/platform/map-view/files';
import { whenComplete } from '@/platform/map-view/picture';

declare global {
  interface Window {
    bare: {
      /** Ms from the request of the page to its first complete map. */
      shown: Promise<number>;
      /** Replaces the style and returns the ms until all of it is drawn. */
      change(kind: string): Promise<number>;
    };
  }
}

/** The style that bareStyles.ts has stored for a kind of map. */
const readStyle = (kind: string): StyleSpecification =>
  JSON.parse(localStorage.getItem(`bare ${kind}`) ?? '');

const drawn = (map: LibraryMap) =>
  new Promise<number>((resolve) => whenComplete(map, () => resolve(performance.now())));

setWorkerUrl(workerUrl);
addProtocol(OWN_SCHEME, serveFile);
readMapFilesWith((path) => files.read(path));

function show(): LibraryMap {
  const container = document.createElement('div');
  container.style.cssText = 'position: fixed; inset: 0';
  document.body.append(container);
  return new LibraryMap({
    container,
    style: readStyle('dashboard'),
    center: [10, 50],
    zoom: 2,
    transformRequest: toOwnScheme,
    attributionControl: false,
  });
}

const map = show();
window.bare = {
  shown: drawn(map),
  async change(kind) {
    const start = performance.now();
    map.setStyle(readStyle(kind), { diff: false });
    return (await drawn(map)) - start;
  },
};
