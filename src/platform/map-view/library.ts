import workerUrl from 'maplibre-gl/dist/maplibre-gl-worker.mjs?worker&url';
import { Logger } from '../logger';
import { OWN_SCHEME, serveFile } from './files';

export type Library = typeof import('maplibre-gl');

let loading: Promise<Library> | null = null;

/** The map library comes beside the app, not before it. After a failure it can be asked for again. */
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
  // Every phone has the cores for it, and a new place comes sooner.
  library.setWorkerCount(2);
  library.addProtocol(OWN_SCHEME, serveFile);
  // Else the workers would end with each map, and the next one take 0.3 s longer.
  library.prewarm();
  return library;
}

/** Whether the browser has what maps are drawn with. Some don't, and iPhones in Lockdown Mode. */
export const canDrawMaps = () => document.createElement('canvas').getContext('webgl2') !== null;

/** Gets everything ready that the first map would have to wait for. */
export function preloadMaps(): void {
  loadLibrary().catch((error) => Logger.warn('[MAP] preloadMaps', error));
}
