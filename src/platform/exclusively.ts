/** Calls `run` once no other window of the app runs something under this name. Browsers without locks don't wait. */
export async function exclusively<T>(name: string, run: () => Promise<T>): Promise<T> {
  const locks = globalThis.navigator?.locks;
  return locks ? await locks.request(name, run) : await run();
}
