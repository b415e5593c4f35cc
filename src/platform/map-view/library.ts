import workerUrl from 'maplibre-gl/dist/maplibre-gl-worker.mjs?worker&url';
import { Logger } from '../logger';
import { OWN_SCHEME, serveFile } from './files';

export type Library = typeof import('maplibre-gl');

let loading: Promise<Library> | null = null;

/** Loads the map library. After an error it can be called again. */
export function loadLibrary(): Promise<Library> {
  loading ??= prepare().catch((error) => {
    loading = null;
    throw error;
  });
  return loading;
}

async function prepare(): Promise<Library> {
  if (!('Worker' in globalThis)) throw new Error('Maps need a browser');
  const library = await import('maplibre-gl');
  library.setWorkerUrl(workerUrl);
  // Two workers load a new place faster, and every phone has enough cores.
  library.setWorkerCount(2);
  library.addProtocol(OWN_SCHEME, serveFile);
  // Otherwise the workers end with each map, and the next map takes 0.3 s longer.
  library.prewarm();
  return library;
}

/** Whether the browser supports the graphics that maps need. Some don't, nor do iPhones in Lockdown Mode. */
export const canDrawMaps = () => document.createElement('canvas').getContext('webgl2') !== null;

/** Loads what the first map needs. */
export function preloadMaps(): void {
  loadLibrary().catch((error) => Logger.warn('[MAP] preloadMaps', error));
}
