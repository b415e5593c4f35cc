import { registerSW } from 'virtual:pwa-register';

/**
 * Keeps this version's files for offline starts. A newer version is fetched in the background and waits:
 * it takes over when the app has been closed everywhere, so a screen that loads late finds its files.
 */
export function keepForOffline() {
  if (import.meta.env.PROD) registerSW({ immediate: false });
}
