// Takes the store's pictures and lays them on one page. Names of locales and scenes choose some of them:
// npm run screenshots -- de ja 01_MapColor
import { spawn } from 'node:child_process';
import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import { buildVariant, chromium, freePort, install, ROOT } from './steps.mjs';

install();
const { chromium: browsers } = await import('@playwright/test');
const { register } = await import('tsx/esm/api');
register();
const { launchOptions } = await import('../tests/chromium.ts');

const APP_FOLDER = '.cache/screenshots/app';
const PICTURES = `${ROOT}.cache/screenshots/`;
const SIZES = { phone: { width: 390, height: 844 }, tablet: { width: 820, height: 1180 } };
/** Pixels of the picture for each point of the window. */
const SCALE = Number(process.env.SCALE ?? 2);
/** How long to wait for a picture, in ms: the first start installs the map, and a busy machine draws slowly. */
const PATIENCE = 180_000;
/** Ms between two checks of a picture. */
const STILL = 800;

const show = process.argv.slice(2).join(',');

/** How many checks in a row must give the same picture, as a busy page may stop for a moment. */
const LOOKS = 3;

/** Takes the picture when nothing moves any more: the tiles are drawn and the markers in place. */
async function takeStill(page) {
  const end = Date.now() + PATIENCE;
  let last = null;
  for (let same = 1; same < LOOKS; ) {
    if (Date.now() > end) throw new Error('The picture never came to rest.');
    const next = await page.screenshot({ timeout: PATIENCE });
    same = last?.equals(next) ? same + 1 : 1;
    last = next;
    await wait(STILL);
  }
  return last;
}

async function takeAll(browser, url, size) {
  const page = await browser.newPage({ viewport: SIZES[size], deviceScaleFactor: SCALE, locale: 'en' });
  page.setDefaultTimeout(PATIENCE);
  page.on('console', (message) => {
    // Prints the app's warnings about data that the pictures lack.
    if (message.type() !== 'log' && /^(\[Screenshot| {2}→)/.test(message.text()))
      console.error(message.text());
  });
  await page.goto(`${url}/?show=${show}`);
  let last = null;
  for (let taken = 0, count = 1; taken < count; taken++) {
    if (taken > 0) await page.getByTestId('nextButton').click();
    const scene = page.locator(`[data-scene]:not([data-scene="${last}"])`);
    await scene.waitFor();
    last = await scene.getAttribute('data-scene');
    count = Number(await scene.getAttribute('data-scenes'));
    const file = `${last}_${size}.png`;
    writeFileSync(PICTURES + file, await takeStill(page));
    console.log(`${taken + 1} of ${count}: ${file}`);
  }
  await page.close();
}

/**
 * Writes a page with one row for each scene and size, and one column for each locale. Pictures of earlier runs are
 * included.
 */
function layOut(files) {
  const rows = new Map();
  for (const file of files) {
    const [, scene, locale, size] = /^(.+)_(.+)_(.+)\.png$/.exec(file);
    const title = `${scene}, ${size}`;
    const figure = `<figure><a href="${file}"><img src="${file}" alt=""></a><figcaption>${locale}</figcaption></figure>`;
    rows.set(title, [...(rows.get(title) ?? []), figure]);
  }
  const sections = [...rows].map(([title, row]) => `<h2>${title}</h2><div>${row.join('')}</div>`);
  return `<!doctype html><meta charset="utf-8"><title>Store pictures</title>
<style>body{font:16px sans-serif}div{display:flex;gap:12px;overflow-x:auto}figure{margin:0}img{height:480px}</style>
${sections.join('\n')}\n`;
}

buildVariant('SCREENSHOT', APP_FOLDER);
mkdirSync(PICTURES, { recursive: true });
const PORT = process.env.PORT ?? (await freePort());
const server = spawn(`${ROOT}node_modules/.bin/tsx`, ['server/main.ts'], {
  cwd: ROOT,
  env: { ...process.env, PORT, APP_FOLDER, DATA_FOLDER: ':memory:' },
  stdio: ['ignore', 'pipe', 'inherit'],
});
try {
  await new Promise((resolve, reject) => {
    server.stdout.once('data', resolve);
    server.once('exit', () => reject(new Error('The server has ended.')));
  });
  const browser = await browsers.launch({ ...launchOptions, executablePath: chromium() });
  await Promise.all(Object.keys(SIZES).map((size) => takeAll(browser, `http://localhost:${PORT}`, size)));
  await browser.close();
  const pictures = readdirSync(PICTURES).filter((file) => file.endsWith('.png'));
  writeFileSync(`${PICTURES}index.html`, layOut(pictures));
  console.log(`${pictures.length} pictures: ${PICTURES}index.html`);
} finally {
  server.kill();
}
