import { Logger } from './logger';

/** How long to wait before loading code again after an error, unless the network is back earlier, ms. */
const RETRY = 30_000;

export interface ConnectivityReading {
  isConnected?: boolean | null;
  isInternetReachable?: boolean | null;
}

/** False when the network seems to work but the server doesn't answer, as in a tunnel. */
let isServerReached = true;
const listeners = new Set<() => void>();

/**
 * A browser can't tell whether the internet works. So the code with an open connection reports whether the server
 * answers.
 */
export function reportServerReached(isReached: boolean): void {
  if (isReached === isServerReached) return;
  isServerReached = isReached;
  for (const report of [...listeners]) report();
}

export function readConnectivity(): ConnectivityReading {
  const online = typeof navigator === 'undefined' || navigator.onLine !== false;
  return { isConnected: online, isInternetReachable: online && isServerReached };
}

/** Calls `run` at once and after every change. */
export function onConnectivityChange(run: (reading: ConnectivityReading) => void): () => void {
  const report = () => run(readConnectivity());
  const hope = () => {
    isServerReached = true;
    report();
  };
  report();
  listeners.add(report);
  globalThis.window?.addEventListener('online', hope);
  globalThis.window?.addEventListener('offline', report);
  return () => {
    listeners.delete(report);
    globalThis.window?.removeEventListener('online', hope);
    globalThis.window?.removeEventListener('offline', report);
  };
}

/** Waits before something is tried again: until the network is back, but no longer than `pause`. */
export function beforeNextTry(pause: number): Promise<void> {
  return new Promise((resolve) => {
    const goOn = () => {
      clearTimeout(timer);
      globalThis.window?.removeEventListener('online', goOn);
      resolve();
    };
    const timer = setTimeout(goOn, pause);
    globalThis.window?.addEventListener('online', goOn);
  });
}

/** Loads code or data that the player isn't waiting for, and tries until they have come. */
export async function loadPatiently<T>(load: () => Promise<T>): Promise<T> {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      Logger.warn('[APP] not loaded', error);
      await beforeNextTry(RETRY);
    }
  }
}
