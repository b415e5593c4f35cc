// Measures the built app beside a page that shows only the same map.
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { serve } from '@hono/node-server';
import type { Browser, Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { createApp } from '../../server/app';
import { buildPage } from './builtPage';
import type { Figure } from './report';
import { watchPage } from './watchPage';

const { ID } = Test;
const ROOT = fileURLToPath(new URL('../../', import.meta.url));
const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true, locale: 'en-GB' };
const HOME = `[data-testid="${ID.HOME_VIEW}"]`;

export async function measureApp(browser: Browser, rounds: number): Promise<Figure[][]> {
  const [bareMap, bareStyles] = [await buildPage('bareMap'), await buildPage('bareStyles')];
  const app = createApp(process.env.APP_FOLDER ?? `${ROOT}dist`);
  const server = serve({
    port: 0,
    fetch: (request) => bareMap(request) ?? bareStyles(request) ?? app.fetch(request),
  });
  const address = `http://localhost:${(server.address() as AddressInfo).port}`;

  const context = await browser.newContext(PHONE);
  // A service worker would answer with the app instead of the bare page.
  const bareContext = await browser.newContext({ ...PHONE, serviceWorkers: 'block' });
  for (const each of [context, bareContext]) {
    // The compiler adds calls of this function to the scripts that are sent to the page.
    await each.addInitScript('globalThis.__name = (value) => value');
    await each.addInitScript(watchPage, { home: HOME });
    await playFirst(await each.newPage(), address);
  }
  await storeStyles(await bareContext.newPage(), address);
  const size = await measureSize(await bareContext.newPage(), address);
  const figures: Figure[][] = [];
  for (let round = 0; round < rounds; round++) {
    const bare = await measureBare(await bareContext.newPage(), address);
    const own = await measureOwn(await context.newPage(), address);
    figures.push([
      ['warm start to the home view', own.start, 'a bare page to the same map', bare.start],
      ['press start to a map that takes taps', own.round, 'the same style on the bare map', bare.style],
      ['pan with markers and highlights', own.frames, 'the bare map', bare.frames, 'frames/s'],
      ['script and styles before the home view', size, 'limit', 300, 'KB'],
      ['graphics contexts alive in a round', own.contexts, 'limit', 1, ''],
      ['  while screens change', own.mostContexts, 'limit', 2, ''],
    ]);
  }
  server.close();
  return figures;
}

/** Installs everything and opens the first round. */
async function playFirst(page: Page, address: string): Promise<void> {
  await page.goto(address);
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_INPUT).getByRole('textbox').fill('Ada');
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_SAVE).tap();
  await startRound(page);
  await page.close();
}

async function storeStyles(page: Page, address: string): Promise<void> {
  await page.goto(`${address}/bareStyles`);
  await page.evaluate(() => window.styled);
  await page.close();
}

/** Returns the ms from the press on start to a map that takes taps. */
async function startRound(page: Page): Promise<number> {
  await page.getByTestId(`${ID.HOME_TILE}_learn`).tap();
  const map = page.locator('[data-screen="Dashboard"] [aria-busy="false"]');
  await map.waitFor();
  await page.waitForTimeout(500);
  await page.evaluate(() => {
    addEventListener('pointerup', () => performance.mark('press'), { capture: true, once: true });
  });
  await page.getByTestId(`${ID.BUTTON_START}_dashboard`).tap();
  await page.locator('[data-screen="Game"] [aria-busy="false"]').waitFor();
  return page.evaluate(() => window.watched.mapComplete - performance.getEntriesByName('press')[0].startTime);
}

/** Returns the ms from the request of the page to a usable home view. */
async function startAgain(page: Page, address: string): Promise<number> {
  await page.goto(address);
  await page.waitForFunction(() => window.watched.seen.home < Number.POSITIVE_INFINITY);
  return page.evaluate(() => window.watched.seen.home);
}

/** Returns the KB of scripts and styles that load before the home view, without the map library. */
async function measureSize(page: Page, address: string): Promise<number> {
  const start = await startAgain(page, address);
  const size = await page.evaluate((time) => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return files
      .filter(({ name, responseEnd }) => responseEnd < time && /\.(js|css)$/.test(name))
      .filter(({ name }) => !name.includes('maplibre'))
      .reduce((sum, { encodedBodySize }) => sum + encodedBodySize / 1024, 0);
  }, start);
  await page.close();
  return size;
}

async function measureOwn(page: Page, address: string) {
  const start = await startAgain(page, address);
  const round = await startRound(page);

  // Gives an answer, which adds markers, a line and highlights to the map.
  await page.getByTestId(ID.INTRO_BANNER_BUTTON_START).tap();
  await page.getByTestId(ID.INTRO_BANNER_VIEW).waitFor({ state: 'detached' });
  await page.waitForTimeout(1000);
  await page.touchscreen.tap(200, 400);
  await page.getByTestId(ID.BUTTON_CONFIRM).tap();
  await page.getByTestId(ID.BUTTON_NEXT).waitFor();
  await page.waitForTimeout(1000);
  const frames = await countFrames(page);
  const contexts = await page.evaluate(() => window.watched.contexts.alive());
  const mostContexts = await page.evaluate(() => window.watched.contexts.most);
  await page.close();
  return { start, round, frames, contexts, mostContexts };
}

async function measureBare(page: Page, address: string) {
  await page.goto(`${address}/bareMap`);
  const start = await page.evaluate(() => window.bare.shown);
  await page.waitForTimeout(500);
  const style = await page.evaluate(() => window.bare.change('game'));
  await page.waitForTimeout(1000);
  const frames = await countFrames(page);
  await page.close();
  return { start, style, frames };
}

/** Returns the frames in a second while a finger moves the map to and fro. */
async function countFrames(page: Page): Promise<number> {
  const input = await page.context().newCDPSession(page);
  await page.evaluate(() => {
    const count = () => {
      performance.mark('frame');
      requestAnimationFrame(count);
    };
    count();
  });
  const start = await page.evaluate(() => performance.now());
  for (const xDistance of [-150, 150, -150, 150])
    await input.send('Input.synthesizeScrollGesture', {
      x: 200,
      y: 400,
      xDistance,
      speed: 400,
      gestureSourceType: 'touch',
    });
  return page.evaluate((from) => {
    const frames = performance.getEntriesByName('frame').filter(({ startTime }) => startTime > from);
    return (frames.length * 1000) / (performance.now() - from);
  }, start);
}
