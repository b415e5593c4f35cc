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
  /** The list of all files, which the build inserts here. */
  __WB_MANIFEST: PrecacheEntry[];
};

/**
 * Whether the answer is a web page. A hotel's network answers every request with its login page until the guest has
 * signed in.
 */
const isPage = (response: Response) => response.headers.get('content-type')?.startsWith('text/html');

// Every file is stored together with its hash from the list, so nothing else is stored.
addPlugins([
  {
    // Most files are in the browser's cache since the app's start, so only changed ones are downloaded.
    requestWillFetch: async ({ request }) => new Request(request, { cache: 'no-cache' }),
    // Earlier versions stored every answer. Wrong ones are ignored here and downloaded again.
    cachedResponseWillBeUsed: async ({ request, cachedResponse }) =>
      cachedResponse && isPage(cachedResponse) && !new URL(request.url).pathname.endsWith('.html')
        ? null
        : cachedResponse,
  },
]);
precacheAndRoute(self.__WB_MANIFEST);
cleanupOutdatedCaches();

// Every address opens the app, also that of an invitation, except pages of their own.
registerRoute(
  new NavigationRoute(createHandlerBoundToURL('/index.html'), { denylist: [/^\/(api|legal)\//] }),
);

// The first version serves the page that installed it. Each later one waits until the page activates it.
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
self.addEventListener('message', () => self.skipWaiting());

// Shows notices and reminders that the server sends while the app is closed. A tap opens what they are about.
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
  // A tapped reminder doesn't interrupt a player who already has the app open. A game with friends does.
  const isWanted = page.visibilityState !== 'visible' || about.gameId !== undefined;
  await page.focus();
  if (isWanted) page.postMessage(about);
}
