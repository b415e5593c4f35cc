/// <reference lib="webworker" />
// Runs beside the app and keeps all files of one version of it on the device, its map and places included.
import {
  addPlugins,
  cleanupOutdatedCaches,
  createHandlerBoundToURL,
  type PrecacheEntry,
  precacheAndRoute,
} from 'workbox-precaching';
import { NavigationRoute, registerRoute } from 'workbox-routing';

declare const self: ServiceWorkerGlobalScope & {
  /** The build puts the list of all files here. */
  __WB_MANIFEST: PrecacheEntry[];
};

/** What a hotel's network answers for any file before its guests have signed in. */
const isPage = (response: Response) => response.headers.get('content-type')?.startsWith('text/html');

// The list has the hash of each file, so nothing else gets kept.
addPlugins([
  {
    // Most of it is in the browser's cache since the app started: only what changed travels again.
    requestWillFetch: async ({ request }) => new Request(request, { cache: 'no-cache' }),
    // Earlier versions kept whatever came. What isn't given out is fetched anew.
    cachedResponseWillBeUsed: async ({ request, cachedResponse }) =>
      cachedResponse && isPage(cachedResponse) && !new URL(request.url).pathname.endsWith('.html')
        ? null
        : cachedResponse,
  },
]);
precacheAndRoute(self.__WB_MANIFEST);
cleanupOutdatedCaches();

// Every address opens the app, an invitation too, but those of pages of their own.
registerRoute(
  new NavigationRoute(createHandlerBoundToURL('/index.html'), { denylist: [/^\/(api|legal)\//] }),
);

// The first version serves the page that fetched it; each later one waits until the page sends for it.
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
self.addEventListener('message', () => self.skipWaiting());

// Reminders and news of games come from outside while the app is closed; who taps one gets to what it is about.
self.addEventListener('push', (event) => {
  const { id, title, message, type, gameId } = event.data?.json() ?? {};
  event.waitUntil(
    self.registration.showNotification(title, {
      body: message,
      tag: id,
      icon: '/icons/icon-192.png',
      data: { notification: type, ...(gameId && { gameId }) },
    }),
  );
});
self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(open(event.notification.data));
});

async function open(about: { notification: string; gameId?: string }): Promise<void> {
  const [page] = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  if (!page) {
    await self.clients.openWindow(`/?${new URLSearchParams(about)}`);
    return;
  }
  // A reminder that is tapped while the app is in sight interrupts nothing. Friends are waiting in a game.
  const isHeard = page.visibilityState !== 'visible' || about.gameId !== undefined;
  await page.focus();
  if (isHeard) page.postMessage(about);
}
