/**
 * Asks the browser to keep the app's data when space runs short. It may refuse, and some browsers ask the player,
 * so wait until there is something worth keeping.
 */
export async function requestPersistentStorage(): Promise<boolean> {
  const storage = globalThis.navigator?.storage;
  return (await storage?.persist?.().catch(() => false)) ?? false;
}

declare global {
  interface Navigator {
    /** Only on iPhones and iPads: whether the page was opened from the home screen. */
    standalone?: boolean;
  }
}

/**
 * Whether the browser deletes what the app stored after a week without a visit. Safari does, unless the app was opened
 * from the home screen or the dock.
 */
export function isStorageTemporary(): boolean {
  const isSafari = 'GestureEvent' in globalThis;
  return isSafari && !navigator.standalone && !matchMedia('(display-mode: standalone)').matches;
}
