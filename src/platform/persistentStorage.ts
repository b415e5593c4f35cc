import { deleteDB, openDB } from 'idb';
import { dataPrefix } from './device';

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

const isSafari = () => 'GestureEvent' in globalThis;
const isInstalled = () => navigator.standalone || matchMedia('(display-mode: standalone)').matches;

/**
 * Whether the browser deletes the app's data after a week without a visit. Safari does, unless the app was opened from
 * the home screen or the dock.
 */
export const isStorageTemporary = (): boolean => isSafari() && !isInstalled();

/** Whether the app began without the data that the browser has of it. That is so on Safari's home screen and dock. */
export const isStorageSeparate = (): boolean => isSafari() && isInstalled();

/** About as much as the first part of the map needs, bytes. */
const PROBE_SIZE = 5_000_000;

/** Nothing can be stored: the browser's settings forbid it, or the device is full. */
export class StorageError extends Error {
  constructor(
    readonly reason: 'forbidden' | 'full',
    cause: unknown,
  ) {
    super(`Storage is ${reason}`, { cause });
  }
}

/** Stores something large for a moment. Gives null unless that fails for a reason that the player can remove. */
export async function findStorageError(): Promise<StorageError | null> {
  const name = `${dataPrefix}probe`;
  try {
    // Browsers refuse this when storage is forbidden. Their databases then fail with various errors.
    void globalThis.localStorage;
    const database = await openDB(name, 1, { upgrade: (created) => void created.createObjectStore(name) });
    await database.put(name, new Uint8Array(PROBE_SIZE), name).finally(() => database.close());
    await deleteDB(name);
  } catch (error) {
    const kind = error instanceof DOMException && error.name;
    if (kind === 'SecurityError') return new StorageError('forbidden', error);
    if (kind === 'QuotaExceededError') return new StorageError('full', error);
  }
  return null;
}
