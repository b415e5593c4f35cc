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

// Most of it is in the browser's cache since the app started: only what changed travels again.
addPlugins([{ requestWillFetch: async ({ request }) => new Request(request, { cache: 'no-cache' }) }]);
precacheAndRoute(self.__WB_MANIFEST);
cleanupOutdatedCaches();

// Every address opens the app, an invitation too, but those of pages of their own.
registerRoute(
  new NavigationRoute(createHandlerBoundToURL('/index.html'), { denylist: [/^\/(api|legal)\//] }),
);

// The first version serves the page that fetched it; each later one waits until the page sends for it.
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()));
self.addEventListener('message', () => self.skipWaiting());
