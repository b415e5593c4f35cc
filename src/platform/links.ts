/** Chromium hands links to an installed app that is already open through this queue. */
interface LaunchQueue {
  setConsumer(consumer: (launch: { targetURL?: string }) => void): void;
}
declare global {
  interface Window {
    launchQueue?: LaunchQueue;
  }
}

/**
 * The link that opened the app. It leaves the address bar at once: a reload must not raise the same
 * invitation again.
 */
export async function getLaunchLink(): Promise<string | null> {
  const link = window.location.href;
  window.history.replaceState(window.history.state, '', import.meta.env.BASE_URL);
  return link;
}

/** Links that arrive while the app runs. */
export function onLink(run: (link: string) => void): void {
  // What the queue holds by now opened the page, or did so before a reload.
  let isWaiting = true;
  window.launchQueue?.setConsumer(({ targetURL }) => {
    if (targetURL && !isWaiting) run(targetURL);
  });
  isWaiting = false;
}

/** Opens a web page outside the app, or a mail link in the mail app. Without one nothing happens. */
export function openLink(address: string): void {
  const link = document.createElement('a');
  link.href = address;
  if (!address.startsWith('mailto:')) link.target = '_blank';
  link.rel = 'noopener';
  link.click();
}
