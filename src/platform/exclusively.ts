const others = new AbortController();

/** Call it when another window turns out to be frozen, as phones do in the background. It may hold locks for days. */
export const stopWaitingForOthers = () => others.abort();

/** Calls `run` once no other window of the app runs something under this name. Browsers without locks don't wait. */
export async function exclusively<T>(name: string, run: () => Promise<T>): Promise<T> {
  const locks = globalThis.navigator?.locks;
  if (!locks) return run();
  let isWaiting = true;
  const begin = () => {
    isWaiting = false;
    return run();
  };
  try {
    return await locks.request(name, { signal: others.signal }, begin);
  } catch (error) {
    if (isWaiting) return run();
    throw error;
  }
}
