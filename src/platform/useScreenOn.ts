import { useEffect } from 'react';
import { getAppState, onAppStateChange } from './appState';
import { Logger } from './logger';

/** Keeps the device from locking itself while others depend on it. Browsers that can't do it ignore the wish. */
export function useScreenOn(isNeeded: boolean): void {
  useEffect(() => {
    if (!isNeeded) return;
    let lock: Promise<WakeLockSentinel | undefined> | undefined;
    // The browser releases the lock whenever the page is hidden.
    const request = () => {
      if (getAppState() !== 'active') return;
      lock = navigator.wakeLock?.request('screen').catch((error) => {
        Logger.log('[DEVICE] the screen may lock', error);
        return undefined;
      });
    };
    request();
    const stopFollowing = onAppStateChange(request);
    return () => {
      stopFollowing();
      void lock?.then((held) => held?.release());
    };
  }, [isNeeded]);
}
