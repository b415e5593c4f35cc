import { type ChildProcess, spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import { type Browser, chromium } from '@playwright/test';
import { launchOptions } from '../chromium';

export interface OwnBrowser {
  process: ChildProcess;
  /** Attaches tools to the browser. Until then nothing watches its pages. */
  connect(): Promise<Browser>;
}

/** Starts a browser with its data in a folder and a process group of its own, so that all its processes can be killed at once. */
export async function openBrowser(folder: string, options: readonly string[]): Promise<OwnBrowser> {
  const browser = spawn(
    launchOptions.executablePath ?? chromium.executablePath(),
    ['--headless', '--no-sandbox', '--remote-debugging-port=0', `--user-data-dir=${folder}`, ...options],
    { detached: true, stdio: ['ignore', 'ignore', 'pipe'] },
  );
  for await (const line of createInterface({ input: browser.stderr })) {
    const [address] = line.match(/ws:\S+/) ?? [];
    if (address) return { process: browser, connect: () => chromium.connectOverCDP(address) };
  }
  throw new Error('The browser did not start.');
}

/** Kills the browser with all its processes. Does nothing if it has ended already. */
export async function killBrowser({ process: browser }: OwnBrowser): Promise<void> {
  if (browser.exitCode !== null || browser.signalCode !== null) return;
  const ended = new Promise((resolve) => browser.once('exit', resolve));
  process.kill(-(browser.pid ?? 0), 'SIGKILL');
  await ended;
}

/** Closes the browser as a player does, so that it still stores what it has to. */
export async function closeBrowser({ process: browser, connect }: OwnBrowser): Promise<void> {
  const ended = new Promise((resolve) => browser.once('exit', resolve));
  const tools = await (await connect()).newBrowserCDPSession();
  await tools.send('Browser.close').catch(() => {});
  await ended;
}
