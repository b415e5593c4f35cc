/*
 * Writes the pictures as SVG files, then has Chromium turn some icons into PNG files. All of it
 * runs at the top level as soon as the module loads, and existing files of the same names are
 * overwritten.
 */
import fs from 'node:fs';
import { fileURLToPath } from 'node:url';
import { chromium } from '@playwright/test';
import { appIcon, fullIcon, maskableIcon, splash, statusIcon } from './appIcon';
import { continents } from './continents';
import { modes } from './modes';
import { NEEDLES, PINS } from './pins';
import { scenes } from './scenes';
import { sights } from './sights';
import { SIGNS } from './signs';
import { smiley } from './smileys';
import { TOPICS, topic } from './topics';

/* Writes every picture: CHROMIUM=$(which chromium) npx tsx studio/pictures/build.ts */

const assets = fileURLToPath(new URL('../../src/assets/', import.meta.url));
/**
 * Resolved from this module's place, not from the working directory. The slash at the end matters,
 * since folder names are appended directly.
 */
const packaged = fileURLToPath(new URL('../../packaged/', import.meta.url));

function write(folder: string, name: string, markup: string) {
  fs.mkdirSync(folder, { recursive: true });
  fs.writeFileSync(`${folder}/${name}.svg`, markup);
}

// The names share one folder and one object, so of two equal names the later group would win.
for (const [name, draw] of Object.entries({ ...modes, ...continents, ...scenes }))
  write(`${assets}illustrations`, name, draw());
for (let score = 1; score <= 24; score++) write(`${assets}smileys`, `smiley_bracket_${score}`, smiley(score));
// Pins are functions of width and height, so they are drawn again for tablets instead of being
// scaled.
for (const [name, draw] of Object.entries(PINS)) {
  write(`${assets}pins`, name, draw(36, 50));
  write(`${assets}pins`, `${name}_tablet`, draw(50, 70));
}
for (const [name, markup] of Object.entries({ ...NEEDLES, ...SIGNS })) write(assets, name, markup);
for (const [name, content] of Object.entries(TOPICS)) write(`${packaged}topics`, name, topic(content));
for (const [place, markup] of sights) write(`${packaged}sights`, place, markup);
write(assets, 'app_icon', appIcon());
write(assets, 'settingsLogo', appIcon());

const icons = `${packaged}icons`;
write(icons, 'icon', appIcon());
write(icons, 'splash', splash());

/** Icons that browsers and phones ask for, with their sizes. */
const RASTERS = [
  ['icon-192', 192, appIcon()],
  ['icon-512', 512, appIcon()],
  ['maskable-512', 512, maskableIcon()],
  ['apple-touch-icon', 180, fullIcon()],
  ['favicon-32', 32, appIcon()],
  ['ic_launcher', 96, statusIcon()],
] as const;

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
for (const [name, size, markup] of RASTERS) {
  const page = await browser.newPage({ viewport: { width: size, height: size } });
  // Encoding is needed because a # in a colour would otherwise start the URL's fragment, and a
  // double quote would end the src attribute.
  const source = `data:image/svg+xml,${encodeURIComponent(markup)}`;
  await page.setContent(
    `<style>body{margin:0}</style><img src="${source}" width="${size}" height="${size}">`,
  );
  // Keeps the ground transparent, which round corners and the status icon need; otherwise the
  // page's white would fill it.
  await page.screenshot({ path: `${icons}/${name}.png`, omitBackground: true });
  await page.close();
}
await browser.close();
