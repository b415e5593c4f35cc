import { beforeNextTry } from '@/platform/connectivity';
import { Logger } from '@/platform/logger';
import { withTimeout } from '@/platform/withTimeout';

/** Every open window holds this lock, so that a new version knows whether another window still needs the old files. */
const WINDOWS = 'windows';
/** How long to wait until a window that was just closed releases the lock, ms. */
const LEAVING = 2000;
/** The time between two checks for other windows, ms. */
const PAUSE = 100;
/** How long the start waits until the browser says whether there is a new version, ms. */
const ASKING = 2000;
/** If the new version isn't ready after this time, the old one starts, ms. */
const CHANGING = 5000;

/**
 * The waits before the files for offline starts are asked for again, ms, unless the network is back earlier. There are
 * few, as each attempt downloads much on a device that has no room for the files.
 */
const KEEPING = [30_000, 120_000, 600_000];

const workers = import.meta.env.PROD ? globalThis.navigator?.serviceWorker : undefined;

/**
 * Stores all files of this version with the service worker, for starts without a network. A newer version is downloaded
 * in the background without deleting the old files, which open screens may still need.
 */
export async function keepForOffline(): Promise<void> {
  for (const pause of [...KEEPING, null]) {
    try {
      return await keepFiles();
    } catch (error) {
      Logger.warn('[APP] not kept for offline', error);
      if (pause) await beforeNextTry(pause);
    }
  }
}

/** Fails when a file can't be downloaded or stored. */
async function keepFiles(): Promise<void> {
  const worker = (await workers?.register('/serviceWorker.js'))?.installing;
  if (!worker) return;
  await new Promise<void>((resolve, reject) => {
    worker.addEventListener('statechange', () => {
      if (worker.state === 'redundant') reject(new Error('The service worker could not be installed.'));
      else resolve();
    });
  });
}

/** Activates a version that was downloaded since the last start, and loads the page again. */
export async function changeVersion(): Promise<void> {
  // When another version becomes active, the old files are deleted, so the page has to load again.
  if (workers?.controller) workers.addEventListener('controllerchange', () => window.location.reload());
  navigator.locks?.request(WINDOWS, { mode: 'shared' }, () => new Promise(() => {}));
  const version = workers && (await withTimeout(workers.getRegistration(), ASKING, undefined))?.waiting;
  if (!version || !(await isOnlyWindow())) return;
  version.postMessage('take over');
  await wait(CHANGING);
}

async function isOnlyWindow(): Promise<boolean> {
  for (let waited = 0; waited < LEAVING; waited += PAUSE) {
    const { held = [] } = await navigator.locks.query();
    if (held.filter(({ name }) => name === WINDOWS).length <= 1) return true;
    await wait(PAUSE);
  }
  return false;
}

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
