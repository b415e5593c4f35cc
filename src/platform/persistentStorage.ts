/**
 * Asks the browser not to delete the app's data when the disk is full. Some browsers ask the player, so call it only
 * when there is something worth keeping.
 */
export async function requestPersistentStorage(): Promise<boolean> {
  const storage = globalThis.navigator?.storage;
  return (await storage?.persist?.().catch(() => false)) ?? false;
}

declare global {
  interface Navigator {
    /** Only on iPhones and iPads: whether the app was opened from the home screen. */
    standalone?: boolean;
  }
}

/**
 * Whether the browser deletes the app's data after a week without a visit. Safari does, unless the app was opened from
 * the home screen or the dock.
 */
export function isStorageTemporary(): boolean {
  const isSafari = 'GestureEvent' in globalThis;
  return isSafari && !navigator.standalone && !matchMedia('(display-mode: standalone)').matches;
}
