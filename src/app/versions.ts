import { Logger } from '@/platform/logger';

/** Every open window holds it, so that a new version knows whether it would take files from another one. */
const WINDOWS = 'windows';
/** How long a window that was just left may take to give up its hold, ms. */
const LEAVING = 2000;
/** Between two looks at who is there, ms. */
const PAUSE = 100;
/** How long a new version may take to get ready before the old one starts after all, ms. */
const CHANGING = 5000;

const workers = import.meta.env.PROD ? globalThis.navigator?.serviceWorker : undefined;

/**
 * The service worker keeps this version's files for starts without a network. It fetches a newer version in the
 * background, beside the old one, so that a screen that loads late finds its files.
 */
export function keepForOffline(): void {
  workers?.register('/serviceWorker.js').catch((error) => Logger.warn('[APP] not kept for offline', error));
}

/** Lets a version that was fetched since the last start take over; the page loads anew for it. */
export async function changeVersion(): Promise<void> {
  // From then on the files of the old version are gone. Another window can cause it only while this one opens.
  if (workers?.controller) workers.addEventListener('controllerchange', () => window.location.reload());
  navigator.locks?.request(WINDOWS, { mode: 'shared' }, () => new Promise(() => {}));
  const version = (await workers?.getRegistration())?.waiting;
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
