export interface ConnectivityReading {
  isConnected?: boolean | null;
  isInternetReachable?: boolean | null;
}

/** A browser can't test the internet itself, so both fields follow its own online flag. */
export function readConnectivity(): ConnectivityReading {
  const online = typeof navigator === 'undefined' || navigator.onLine !== false;
  return { isConnected: online, isInternetReachable: online };
}

/** Reports at once and then at every change. */
export function onConnectivityChange(run: (reading: ConnectivityReading) => void): () => void {
  const report = () => run(readConnectivity());
  report();
  if (typeof window === 'undefined') return () => {};
  window.addEventListener('online', report);
  window.addEventListener('offline', report);
  return () => {
    window.removeEventListener('online', report);
    window.removeEventListener('offline', report);
  };
}
