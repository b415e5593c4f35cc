/** Chromium passes links to an app that is already open through this queue. */
interface LaunchQueue {
  setConsumer(consumer: (launch: { targetURL?: string }) => void): void;
}
declare global {
  interface Window {
    launchQueue?: LaunchQueue;
  }
}

/**
 * The link that opened the app. It is removed from the address bar, so that reloading the page doesn't open the same
 * invitation again.
 */
export async function getLaunchLink(): Promise<string | null> {
  const link = window.location.href;
  window.history.replaceState(window.history.state, '', import.meta.env.BASE_URL);
  return link;
}

/** Calls `run` with each link that arrives while the app is open. */
export function onLink(run: (link: string) => void): void {
  // The first link in the queue is the one that opened the page.
  let isWaiting = true;
  window.launchQueue?.setConsumer(({ targetURL }) => {
    if (targetURL && !isWaiting) run(targetURL);
  });
  isWaiting = false;
}

/** Opens a web page outside the app, or a mail link in the mail app. Does nothing without an address. */
export function openLink(address: string): void {
  const link = document.createElement('a');
  link.href = address;
  if (!address.startsWith('mailto:')) link.target = '_blank';
  link.rel = 'noopener';
  link.click();
}
