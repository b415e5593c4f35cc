/**
 * Asks the browser to keep the app's data when space runs short. It may refuse, and some browsers ask the player,
 * so wait until there is something worth keeping.
 */
export async function requestPersistentStorage(): Promise<boolean> {
  const storage = globalThis.navigator?.storage;
  return (await storage?.persist?.().catch(() => false)) ?? false;
}
