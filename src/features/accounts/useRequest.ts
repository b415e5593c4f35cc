import { useState } from 'react';
import { store } from '@/store/store';

/** Runs what a form asks of the server, one at a time. */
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

/** Until something else is known the device counts as online. */
export const isOffline = () => store.getState().netinfo.isConnected === false;
