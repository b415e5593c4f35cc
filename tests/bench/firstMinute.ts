// Measures how long a new player waits for the first question on a slow connection, beside the plain download of the
// same bytes.
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { serve } from '@hono/node-server';
import type { Browser, BrowserContext, Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { createApp } from '../../server/app';
import type { Figure } from './report';

const { ID } = Test;
const ROOT = fileURLToPath(new URL('../../', import.meta.url));
const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true, locale: 'en-GB' };
/** 10 Mbit/s and 40 ms. */
const LINE = { offline: false, latency: 40, downloadThroughput: 1_250_000, uploadThroughput: 1_250_000 };

/**
 * Each round starts with a new player. The first round isn't counted: it also starts the browser's software graphics,
 * which takes seconds and which no phone needs.
 */
export async function measureFirstMinute(browser: Browser, rounds: number): Promise<Figure[][]> {
  const server = serve({ port: 0, fetch: createApp(process.env.APP_FOLDER ?? `${ROOT}dist`).fetch });
  const address = `http://localhost:${(server.address() as AddressInfo).port}`;
  const first = await playFirstMinute(browser, address);
  const figures: Figure[][] = [];
  for (let round = 0; round < rounds; round++) {
    const { paint, name, home, question, files } = await playFirstMinute(browser, address);
    const size = files.reduce((sum, file) => sum + file.size, 0) / 1e6;
    figures.push([
      ['the ground and the island are painted', paint, '', 0],
      ['a name can be given', name, '', 0],
      ['the home view stands', home, '', 0],
      [
        'the first question stands',
        question,
        'the bare download of the same files',
        await download(browser, address, files),
      ],
      ['  in a browser that was just started', first.question, '', 0],
      ['  loaded until then', size, '', 0, 'MB'],
    ]);
  }
  server.close();
  return figures;
}

/** Plays up to the first question and presses each button as soon as it appears. */
async function playFirstMinute(browser: Browser, address: string) {
  // Only the page's own connection is throttled, and a service worker would load files without it.
  const context = await browser.newContext({ ...PHONE, serviceWorkers: 'block' });
  const page = await openSlowPage(context);
  const begin = performance.now();
  const since = () => performance.now() - begin;

  await page.goto(address, { waitUntil: 'commit' });
  await page.locator('.start img').waitFor();
  const paint = since();
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_INPUT).getByRole('textbox').fill('Ada');
  const name = since();
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_SAVE).tap();
  await page.getByTestId(ID.HOME_VIEW).waitFor();
  const home = since();
  await page.getByTestId(ID.HOME_JOURNEY_TILE).tap();
  await page.locator('[data-screen="Game"] [aria-busy="false"]').waitFor();
  const question = since();
  const files = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ encodedBodySize }) => encodedBodySize > 0)
      .map(({ name, encodedBodySize }) => ({ name, size: encodedBodySize })),
  );
  await context.close();
  return { paint, name, home, question, files };
}

async function openSlowPage(context: BrowserContext): Promise<Page> {
  const page = await context.newPage();
  const network = await context.newCDPSession(page);
  // Without these limits the debugger would keep a copy of everything that is loaded.
  await network.send('Network.enable', { maxTotalBufferSize: 0, maxResourceBufferSize: 0 });
  await network.send('Network.emulateNetworkConditions', LINE);
  return page;
}

async function download(
  browser: Browser,
  address: string,
  files: readonly { name: string }[],
): Promise<number> {
  const context = await browser.newContext({ serviceWorkers: 'block' });
  const page = await openSlowPage(context);
  await page.goto(`${address}/credits.json`);
  const time = await page.evaluate(
    async (names) => {
      const start = performance.now();
      await Promise.all(names.map(async (name) => (await fetch(name)).arrayBuffer()));
      return performance.now() - start;
    },
    files.map(({ name }) => name),
  );
  await context.close();
  return time;
}
