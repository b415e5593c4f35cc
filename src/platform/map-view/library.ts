import workerUrl from 'maplibre-gl/dist/maplibre-gl-worker.mjs?worker&url';
import { OWN_SCHEME, serveFile, setReader } from './files';
import type { ReadMapFile } from './types';

type Library = typeof import('maplibre-gl');

let loading: Promise<Library> | null = null;

/**
 * The map library comes beside the app, not before it. Its workers stay alive from then on: without
 * them each new map would take 0.3 s longer.
 */
export function loadLibrary(): Promise<Library> {
  loading ??= import('maplibre-gl').then((library) => {
    library.setWorkerUrl(workerUrl);
    library.addProtocol(OWN_SCHEME, serveFile);
    library.prewarm();
    return library;
  });
  return loading;
}

/** Says where the maps' styles and tiles come from, and gets the map library ready. */
export function readMapFilesWith(reader: ReadMapFile): void {
  setReader(reader);
  void loadLibrary();
}
