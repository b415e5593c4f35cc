// Measures how long a cheap phone keeps a player waiting: each step at a quarter of the speed, beside the same at full speed.
import { fork } from 'node:child_process';
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { mkdtemp, rm } from 'node:fs/promises';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { setTimeout as wait } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { serve } from '@hono/node-server';
import type { Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { MapVersion } from '@/core/enumerations';
import { createApp } from '../../../server/app';
import { launchOptions } from '../../chromium';
import { buildPage } from '../builtPage';
import { closeBrowser, killBrowser, type OwnBrowser, openBrowser } from '../ownBrowser';
import type { Figure } from '../report';
import { watchSteps } from './watchSteps';

const { ID } = Test;
const ROOT = fileURLToPath(new URL('../../../', import.meta.url));
const BUILT = process.env.APP_FOLDER ?? `${ROOT}dist`;
const SLOWNESS = 4;
/** The app ignores touches on what has appeared more recently, because nobody can have read it. Ms. */
const READING = 1500;
/** After this time the page has finished what the last step caused, also at a quarter of the speed. Ms. */
const REST = 4000;
/** A step that takes longer has failed, ms. */
const PATIENCE = 60_000;

interface Player {
  mapVersion: MapVersion;
  hasAnswered: boolean;
}

const PLAYERS: Readonly<Record<string, Player>> = {
  'a new player, plain map': { mapVersion: MapVersion.PLAIN, hasAnswered: false },
  'a new player, coloured map': { mapVersion: MapVersion.COLOR, hasAnswered: false },
  'after 20,000 answers, plain map': { mapVersion: MapVersion.PLAIN, hasAnswered: true },
  'after 20,000 answers, coloured map': { mapVersion: MapVersion.COLOR, hasAnswered: true },
};

const byId = (id: string) => `[data-testid="${id}"]`;
const HOME = byId(ID.HOME_VIEW);
const withMap = (screen: string) => `[data-screen="${screen}"]:has([aria-busy="false"])`;

type Steps = Record<string, number>;

interface Site {
  address: string;
  /** Resolves when the page that is opened next can be used. */
  whenUsable(): Promise<void>;
  close(): void;
}

/** Gives the figures of each player. */
export async function measureSlow(rounds: number): Promise<Record<string, Figure[][]>> {
  const site = await serveWatched();
  const folder = await mkdtemp(`${tmpdir()}/orbisle-slow-`);
  const players: Record<string, Figure[][]> = {};
  for (const [player, traits] of Object.entries(PLAYERS)) {
    await begin(site, `${folder}/${player}`, traits);
    players[player] = [];
  }
  for (let round = 0; round < rounds; round++) {
    for (const [player, figures] of Object.entries(players)) {
      const slow = await play(site, `${folder}/${player}`, SLOWNESS);
      const fast = await play(site, `${folder}/${player}`, 1);
      figures.push(Object.entries(slow).map(([step, time]) => [step, time, 'at full speed', fast[step]]));
    }
  }
  site.close();
  await rm(folder, { recursive: true, maxRetries: 5 });
  return players;
}

const hash = (content: string) => createHash('sha256').update(content).digest('base64');

/**
 * Serves the built app with a page that measures itself. A browser doesn't use its cache of compiled scripts while a tool
 * is attached to the page.
 */
async function serveWatched(): Promise<Site> {
  const special = await buildPage('slow/answeredMuch');
  const app = createApp(BUILT);
  const watch = `globalThis.__name = (value) => value; (${watchSteps})(${JSON.stringify(HOME)});`;
  const read = (name: string) => readFileSync(`${BUILT}/${name}`, 'utf8');
  const page = read('index.html').replace('<head>', () => `<head><script>${watch}</script>`);
  // The service worker stores only files with the right hash.
  const worker = read('serviceWorker.js').replace(hash(read('index.html')), hash(page));
  const changed = new Map([
    ['/', new Blob([page], { type: 'text/html' })],
    ['/index.html', new Blob([page], { type: 'text/html' })],
    ['/serviceWorker.js', new Blob([worker], { type: 'text/javascript' })],
  ]);
  let tellUsable = () => {};
  const server = serve({
    port: 0,
    fetch: (request) => {
      const { pathname } = new URL(request.url);
      if (pathname === '/usable') tellUsable();
      return changed.has(pathname)
        ? new Response(changed.get(pathname))
        : (special(request) ?? app.fetch(request));
    },
  });
  return {
    address: `http://localhost:${(server.address() as AddressInfo).port}`,
    whenUsable: () =>
      new Promise((resolve) => {
        tellUsable = resolve;
      }),
    close: () => server.close(),
  };
}

/** Without a graphics card, putting the page together would hold up its frames for longer than the page itself works. */
const SOFTWARE_FRAMES = '--disable-gpu-compositing';

/** Opens an address in a window as large as a phone. */
const open = (data: string, address: string) =>
  openBrowser(data, [
    ...launchOptions.args,
    SOFTWARE_FRAMES,
    '--lang=en-GB',
    '--window-size=390,900',
    `--app=${address}`,
  ]);

async function watchWindow(browser: OwnBrowser): Promise<Page> {
  const [page] = (await browser.connect()).contexts()[0].pages();
  page.setDefaultTimeout(PATIENCE);
  return page;
}

/** Plays the first days of a player. Afterwards the device has all files and compiled scripts. */
async function begin(site: Site, data: string, { mapVersion, hasAnswered }: Player): Promise<void> {
  const browser = await open(data, `${site.address}/slow/answeredMuch`);
  try {
    const page = await watchWindow(browser);
    const name = page.getByTestId(ID.FIRST_LAUNCH_NAME_RANDOM);
    await name.waitFor();
    await wait(READING);
    await name.click();
    await page.locator(HOME).waitFor();
    await page.evaluate((version) => window.setMapVersion(version), mapVersion);
    if (hasAnswered) await page.evaluate(() => window.answerMuch());
    await page.evaluate(() => navigator.serviceWorker.ready);
    await closeBrowser(browser);
  } finally {
    await killBrowser(browser);
  }
  await play(site, data, 1);
}

/** Starts a browser, plays for a minute and gives the ms that each step took. */
async function play(site: Site, data: string, slowness: number): Promise<Steps> {
  const isUsable = site.whenUsable();
  const browser = await open(data, site.address);
  const brake = fork(`${import.meta.dirname}/slowDown.ts`, [`${browser.process.pid}`, `${slowness}`]);
  try {
    await isUsable;
    await wait(REST);
    const page = await watchWindow(browser);
    const steps = await takeSteps(page);
    await closeBrowser(browser);
    return steps;
  } finally {
    if (brake.connected) brake.disconnect();
    await killBrowser(browser);
  }
}

async function takeSteps(page: Page): Promise<Steps> {
  const start = await page.evaluate(() => window.steps.home);
  /** Gives the ms from a press on a button to its result. */
  const press = async (button: string, result: string) => {
    const found = page.locator(button);
    await found.waitFor();
    await wait(READING);
    await page.evaluate((selector) => window.steps.expect(selector), result);
    const { x, y, width, height } = (await found.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
    await page.mouse.click(x + width / 2, y + height / 2);
    await page.waitForFunction(() => window.steps.taken > 0, null, { polling: 100 });
    await wait(REST);
    return page.evaluate(() => window.steps.taken);
  };

  const learn = await press(byId(`${ID.HOME_TILE}_learn`), withMap('Dashboard'));
  const round = await press(byId(`${ID.BUTTON_START}_dashboard`), withMap('Game'));
  // The card that opens a round has closed by itself.
  await page.mouse.click(200, 400);
  await press(byId(ID.BUTTON_CONFIRM), byId(ID.BUTTON_NEXT));
  const home =
    (await press(byId(ID.BUTTON_CLOSE), byId(ID.BUTTON_CLOSE_RESULTS))) +
    (await press(byId(ID.BUTTON_CLOSE_RESULTS), byId(ID.BUTTON_HOME))) +
    (await press(byId(ID.BUTTON_HOME), HOME));
  await press(byId(`${ID.HOME_TILE}_landmark`), byId('LIC_START_BUTTON'));
  const card = await page.evaluate((pause) => window.steps.getLongestWait(pause), READING);
  return {
    'start of browser and app to the home view': start,
    '"Learn" to a map that takes taps': learn,
    'start of a round to a map that takes taps': round,
    'home from a round, in three taps': home,
    'longest wait for "Start" of Landmarks': card,
  };
}
