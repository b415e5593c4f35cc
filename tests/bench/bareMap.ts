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

/** The newest style that the app wrote for a kind of map. */
async function readStyle(kind: string): Promise<StyleSpecification> {
  const written = await files.list(files.documentsFolder);
  const newest = written.filter(({ name }) => name.startsWith(`mapstyle-${kind}`)).at(-1);
  return JSON.parse((await files.readText(newest?.path ?? '')) ?? '');
}

const drawn = (map: LibraryMap) =>
  new Promise<number>((resolve) => whenComplete(map, () => resolve(performance.now())));

setWorkerUrl(workerUrl);
addProtocol(OWN_SCHEME, serveFile);
readMapFilesWith((path) => files.read(path));

async function show(): Promise<LibraryMap> {
  const container = document.createElement('div');
  container.style.cssText = 'position: fixed; inset: 0';
  document.body.append(container);
  const style = await readStyle('dashboard');
  return new LibraryMap({
    container,
    style,
    center: [10, 50],
    zoom: 2,
    transformRequest: toOwnScheme,
    attributionControl: false,
  });
}

const map = show();
window.bare = {
  shown: map.then(drawn),
  async change(kind) {
    const start = performance.now();
    (await map).setStyle(await readStyle(kind), { diff: false });
    return (await drawn(await map)) - start;
  },
};
