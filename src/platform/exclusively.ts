/** Runs some run while no other window of the app does the same. Browsers without locks let everybody in. */
export async function exclusively<T>(name: string, run: () => Promise<T>): Promise<T> {
  const locks = globalThis.navigator?.locks;
  return locks ? await locks.request(name, run) : await run();
}
