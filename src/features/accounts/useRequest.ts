import { useState } from 'react';
import { store } from '@/store/store';

/** Sends the requests of a form, one at a time. */
export function useRequest(onSuccess?: () => void) {
  const [isRunning, setIsRunning] = useState(false);
  const run = async (request: () => Promise<boolean>) => {
    if (isRunning) return;
    setIsRunning(true);
    const hasSucceeded = await request().finally(() => setIsRunning(false));
    if (hasSucceeded) onSuccess?.();
  };
  return { isRunning, run };
}

/** The device counts as online until it is known to be offline. */
export const isOffline = () => store.getState().netinfo.isConnected === false;
