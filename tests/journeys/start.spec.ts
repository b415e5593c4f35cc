import { cp, mkdtemp, readdir, readFile, rm, writeFile } from 'node:fs/promises';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { serve } from '@hono/node-server';
import { expect, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { translationDe } from '@/localisation/translationDe';
import { translationEn } from '@/localisation/translationEn';
import { translationEs } from '@/localisation/translationEs';
import { translationFr } from '@/localisation/translationFr';
import { translationIt } from '@/localisation/translationIt';
import { hashOf } from '../../scripts/hashes';
import { createApp } from '../../server/app';
import { test } from './journeyTest';
import { enterName } from './steps';

const { FIRST_LAUNCH_NAME_SAVE, HOME_VIEW } = Test.ID;

async function giveName(page: Page): Promise<void> {
  await enterName(page);
  await expect(page.getByTestId(HOME_VIEW)).toBeVisible();
}

/** Waits until the device has stored all files of the app, which takes a busy machine a minute. */
async function waitForFiles(page: Page): Promise<void> {
  await page.waitForFunction(() => navigator.serviceWorker.controller !== null);
}

/** Holds files back until the returned function is called. */
async function holdBack(page: Page, files: RegExp): Promise<() => void> {
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(files, async (route) => {
    await isReleased;
    await route.continue();
  });
  return release;
}

test('a new player gives a name while the places load; home waits for nothing else, the next start for nothing', async ({
  page,
}) => {
  const sendPlaces = await holdBack(page, /StaticData$/);
  const sendRest = await holdBack(page, /StaticOutlines|mapdata/);
  await page.goto('/credits.json');
  await page.goto('/');
  await enterName(page);
  await expect(page.getByText('Loading database')).toBeVisible();
  sendPlaces();
  await expect(page.getByTestId(HOME_VIEW)).toBeVisible();
  sendRest();

  await page.reload();
  await expect(page.getByRole('heading', { name: 'Ada' })).toBeVisible();
  // Going back leaves the app instead of returning to the welcome or the start-up.
  await page.goBack();
  await expect(page).toHaveURL(/credits/);
});

const phone = { width: 390, height: 844 };
for (const [locale, texts, viewport] of [
  ['en-GB', translationEn, { width: 844, height: 390 }],
  ['de-AT', translationDe, { width: 820, height: 1180 }],
  ['fr-FR', translationFr, { width: 1180, height: 820 }],
  ['it-IT', translationIt, phone],
  ['es-MX', translationEs, phone],
  ['pt-BR', translationEn, phone],
] as const) {
  test.describe(`${locale}, ${viewport.width} x ${viewport.height}`, () => {
    test.use({ locale, viewport });
    test('speaks the language of the device', async ({ page }) => {
      await page.goto('/');
      const heading = page.getByRole('heading', { name: texts.welcome_name_title.replace('\n', ' ') });
      await expect(heading).toBeInViewport({ ratio: 1 });
      await expect(page.getByTestId(FIRST_LAUNCH_NAME_SAVE)).toHaveText(texts.button_continue);
      await expect(page.getByTestId(FIRST_LAUNCH_NAME_SAVE)).toBeInViewport({ ratio: 1 });
    });
  });
}

test('after the first visit the app opens without a network, by an invitation too', async ({
  page,
  context,
}) => {
  await page.goto('/');
  await giveName(page);
  await waitForFiles(page);
  await context.setOffline(true);
  await page.goto('/m/ABCDE/My%20game');
  await expect(page.getByRole('heading', { name: 'Ada' })).toBeVisible();
  await expect(page).toHaveURL('/');
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).tap();
  await page.getByTestId(`${Test.ID.HOME_TILE}_learn`).tap();
  await expect(page.getByTestId(Test.ID.MAP_VIEW).locator('canvas').first()).toBeVisible();
});

test('a new version comes while the old one plays on, and starts when no other window has it', async ({
  page,
  context,
}) => {
  const folder = await mkdtemp(`${tmpdir()}/orbisle-`);
  await cp(process.env.APP_FOLDER ?? 'dist', folder, { recursive: true });
  const server = serve({ fetch: createApp(folder).fetch, port: 0 });
  const { port } = server.address() as AddressInfo;
  try {
    await page.goto(`http://localhost:${port}`);
    await giveName(page);
    await waitForFiles(page);

    await buildAnew(folder);
    const version = page.locator('meta[name=version]');
    await page.reload();
    await page.getByTestId(Test.ID.HOME_SETTINGS_BUTTON).waitFor();
    await expect(version).toHaveCount(0);
    const isFetched = async () => !!(await navigator.serviceWorker.getRegistration())?.waiting;
    await expect.poll(() => page.evaluate(isFetched)).toBe(true);
    // The server no longer has the files of this screen, but the device does.
    await page.getByTestId(Test.ID.HOME_SETTINGS_BUTTON).tap();
    await expect(page.getByRole('switch', { name: 'Cheering voices' })).toBeVisible();

    // This window reloads when the other one takes over the progress.
    const other = await context.newPage();
    await other.goto(`http://localhost:${port}`);
    await other.getByRole('button', { name: 'Play here' }).tap();
    await other.getByTestId(Test.ID.HOME_SETTINGS_BUTTON).waitFor();
    await other.getByTestId(Test.ID.HOME_SETTINGS_BUTTON).tap();
    await expect(other.getByRole('switch', { name: 'Cheering voices' })).toBeVisible();
    await expect(other.locator('meta[name=version]')).toHaveCount(0);
    await other.close();

    // A start that is too slow to change goes on with the old version, and the next one tries again.
    await expect(async () => {
      await page.reload();
      await expect(version).toHaveAttribute('content', 'next', { timeout: 10_000 });
    }).toPass();
    await expect(page.getByRole('heading', { name: 'Ada' })).toBeVisible();
  } finally {
    server.close();
    await rm(folder, { recursive: true });
  }
});

/** Replaces the built version by another one, with a changed page and a renamed script. */
async function buildAnew(folder: string): Promise<void> {
  const change = async (file: string, text: string, by: string) => {
    const old = await readFile(`${folder}/${file}`, 'utf8');
    expect(old).toContain(text);
    const changed = old.replaceAll(text, by);
    await writeFile(`${folder}/${file}`, changed);
    for (const ending of ['br', 'gz']) await rm(`${folder}/${file}.${ending}`, { force: true });
    return [hashOf(old), hashOf(changed)] as const;
  };
  const scripts = await readdir(`${folder}/assets`);
  const settings = scripts.find((name) => /^SettingsSheet.*js$/.test(name)) ?? '';
  await cp(`${folder}/assets/${settings}`, `${folder}/assets/Another.js`);
  await rm(`${folder}/assets/${settings}`);
  const hashes = await change('index.html', '</head>', '<meta name="version" content="next"></head>');
  await change('serviceWorker.js', ...hashes);
  const worker = await readFile(`${folder}/serviceWorker.js`, 'utf8');
  const [revision = ''] = worker.match(/(?<="revision":")\w+(?=","url":"index\.html")/) ?? [];
  await change('serviceWorker.js', revision, 'next');
  await change('serviceWorker.js', settings, 'Another.js');
}

test('a page that comes in place of a file is not kept, and one that was kept gives way', async ({
  page,
}) => {
  const app = createApp(process.env.APP_FOLDER ?? 'dist');
  let isSignedIn = false;
  let refuse = () => {};
  const isRefused = new Promise<void>((resolve) => {
    refuse = resolve;
  });
  const server = serve({
    port: 0,
    fetch: (request) => {
      if (isSignedIn || !/SettingsSheet.*js$/.test(request.url)) return app.fetch(request);
      // Pages ask for a "script".
      if (request.headers.get('Sec-Fetch-Dest') === 'empty') refuse();
      return new Response('<html>Welcome to our hotel</html>', { headers: { 'Content-Type': 'text/html' } });
    },
  });
  const hasWorker = async () => (await navigator.serviceWorker.getRegistration()) !== undefined;
  try {
    await page.goto(`http://localhost:${(server.address() as AddressInfo).port}`);
    await giveName(page);
    await isRefused;
    await expect.poll(() => page.evaluate(hasWorker)).toBe(false);
    isSignedIn = true;
    await page.reload();
    await waitForFiles(page);

    // As earlier versions did.
    await page.evaluate(async () => {
      const cache = await caches.open((await caches.keys())[0]);
      const spoilt = (await cache.keys()).filter(({ url }) => url.includes('SettingsSheet'));
      const headers = { 'Content-Type': 'text/html' };
      for (const request of spoilt)
        await cache.put(request, new Response('<html>Welcome</html>', { headers }));
    });
    await page.reload();
    await page.getByTestId(Test.ID.HOME_SETTINGS_BUTTON).tap();
    await expect(page.getByRole('switch', { name: 'Cheering voices' })).toBeVisible();
  } finally {
    server.close();
  }
});

test('a full device is told so, and the start goes on once there is room', async ({ page }) => {
  await page.addInitScript(() => {
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = function (...record) {
      if (document.title !== 'room') throw new DOMException('full', 'QuotaExceededError');
      return put.apply(this, record);
    };
  });
  await page.goto('/');
  await enterName(page);
  await expect(page.getByRole('alert').getByText('Your device has no room left')).toBeVisible();
  await page.evaluate(() => {
    document.title = 'room';
  });
  await page.getByRole('button', { name: 'Retry' }).tap();
  await expect(page.getByTestId(HOME_VIEW)).toBeVisible();
});

test('a browser that may not store anything says so, and starts once it may', async ({ page }) => {
  await page.addInitScript(() => {
    if (window.name === 'allowed') return;
    const refuse = () => {
      throw new DOMException('denied', 'SecurityError');
    };
    Object.defineProperty(window, 'localStorage', { get: refuse });
    IDBFactory.prototype.open = refuse;
  });
  await page.goto('/');
  await expect(page.getByRole('alert').getByText('allow cookies and site data')).toBeVisible();
  await page.evaluate(() => {
    window.name = 'allowed';
  });
  await page.getByRole('button', { name: 'Retry' }).tap();
  await giveName(page);
});

test('settings that nobody stores hold until the app closes', async ({ page }) => {
  await page.addInitScript(() => {
    Storage.prototype.setItem = () => {
      throw new DOMException('full', 'QuotaExceededError');
    };
  });
  await page.goto('/');
  await giveName(page);
  await page.getByTestId(`${Test.ID.HOME_TILE}_play`).tap();
  await expect(page.getByTestId(Test.ID.BUTTON_HOME)).toBeVisible();
});

test('only one window plays; another one may take over', async ({ page, context }) => {
  await page.goto('/');
  await giveName(page);
  const other = await context.newPage();
  const notice = { name: 'Orbisle is already open in another window' };
  await other.goto('/');
  await expect(other.getByRole('heading', notice)).toBeVisible();
  await other.getByRole('button', { name: 'Play here' }).tap();
  await expect(other.getByRole('heading', { name: 'Ada' })).toBeVisible();
  await expect(page.getByRole('heading', notice)).toBeVisible();
});

test('a script that does not come is told on the first picture', async ({ page }) => {
  await page.route('**/assets/start*.js', (route) => route.abort());
  await page.goto('/');
  await expect(page.getByRole('alert')).toContainText("Orbisle couldn't be loaded");
  await page.unroute('**/assets/start*.js');
  await page.getByRole('button', { name: 'Retry' }).tap();
  await expect(page.getByTestId(FIRST_LAUNCH_NAME_SAVE)).toBeVisible();
});

test('a first start that loses its network says so, and goes on by itself', async ({ page, context }) => {
  await page.route(/StaticData$/, (route) => route.abort());
  await page.goto('/');
  await enterName(page);
  await expect(page.getByRole('alert')).toContainText('There is no connection');
  await page.unroute(/StaticData$/);
  await context.setOffline(true);
  await context.setOffline(false);
  await expect(page.getByTestId(HOME_VIEW)).toBeVisible();
});

test('a browser that cannot draw maps says so, asks nothing, and lets the player leave', async ({ page }) => {
  await page.addInitScript(() => {
    HTMLCanvasElement.prototype.getContext = () => null;
  });
  await page.goto('/');
  await giveName(page);
  await page.getByTestId(Test.ID.HOME_JOURNEY_TILE).tap();
  await expect(page.getByText(/^This browser can't draw maps/)).toBeVisible();
  await expect(page.getByTestId(Test.ID.BUTTON_CLOSE)).toBeVisible();
  await expect(page.getByTestId(Test.ID.LOCATION_VIEW)).toBeHidden();
  await page.getByTestId(Test.ID.BUTTON_CLOSE).tap();
  await expect(page.getByTestId(HOME_VIEW)).toBeVisible();
});
