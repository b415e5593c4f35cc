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
 * The link that opened the app. Its path leaves the address bar at once: a reload must not raise the
 * same invitation again.
 */
export async function getLaunchLink(): Promise<string | null> {
  const link = window.location.href;
  if (window.location.pathname !== import.meta.env.BASE_URL)
    window.history.replaceState(window.history.state, '', import.meta.env.BASE_URL);
  return link;
}

/** Links that arrive while the app runs. */
export function onLink(run: (link: string) => void): void {
  const launchLink = window.location.href;
  window.launchQueue?.setConsumer(({ targetURL }) => {
    if (targetURL && targetURL !== launchLink) run(targetURL);
  });
}

/** Opens a web page outside the app, or a mail link in the mail app. Without one nothing happens. */
export function openLink(address: string): void {
  const link = document.createElement('a');
  link.href = address;
  if (!address.startsWith('mailto:')) link.target = '_blank';
  link.rel = 'noopener';
  link.click();
}
