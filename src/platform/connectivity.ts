export interface ConnectivityReading {
  isConnected?: boolean | null;
  isInternetReachable?: boolean | null;
}

/** In a tunnel a phone may still have its network, where nothing answers. */
let isServerReached = true;
const listeners = new Set<() => void>();

/** A browser can't test the internet itself: whoever keeps a line open says whether there is somebody at its end. */
export function reportServerReached(isReached: boolean): void {
  if (isReached === isServerReached) return;
  isServerReached = isReached;
  for (const report of [...listeners]) report();
}

export function readConnectivity(): ConnectivityReading {
  const online = typeof navigator === 'undefined' || navigator.onLine !== false;
  return { isConnected: online, isInternetReachable: online && isServerReached };
}

/** Reports at once and then at every change. */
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

/** Resolves when something that failed may work: as soon as the network is back, and after a while in any case. */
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
