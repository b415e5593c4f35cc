/** A window that takes longer may be frozen, as phones do in the background, ms. */
const PATIENCE = 20_000;

/**
 * Calls `run` once no other window of the app runs something under this name, or after some patience. Browsers without
 * locks don't wait.
 */
export async function exclusively<T>(name: string, run: () => Promise<T>): Promise<T> {
  const locks = globalThis.navigator?.locks;
  if (!locks) return run();
  let isWaiting = true;
  const begin = () => {
    isWaiting = false;
    return run();
  };
  try {
    return await locks.request(name, { signal: AbortSignal.timeout(PATIENCE) }, begin);
  } catch (error) {
    if (isWaiting) return run();
    throw error;
  }
}
