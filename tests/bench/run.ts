// Prints the speed figures, measured in Chromium with a phone-sized window: npm run bench [name]
import { readdirSync } from 'node:fs';
import { type Browser, chromium } from '@playwright/test';
import { launchOptions } from '../chromium';
import { callerOf, serveModules } from '../modules';
import { readBeforeTaps } from '../readBeforeTaps';
import { measureApp } from './app';
import { measureDaily } from './daily';
import { measureFirstMinute } from './firstMinute';
import { measureKills } from './kill/measureKills';
import { type Figure, report } from './report';
import { measureSlow } from './slow/measureSlow';
import { measureTaps } from './taps';

const ROUNDS = 5;

const wanted = process.argv[2] ?? '';
const browser = await chromium.launch(launchOptions);
await readBeforeTaps(browser);
if ('app'.startsWith(wanted)) report('app', await measureApp(browser, ROUNDS));
if ('first'.startsWith(wanted)) report('first', await measureFirstMinute(browser, 3));
if ('taps'.startsWith(wanted)) report('taps', [await measureTaps(browser)]);
if ('daily'.startsWith(wanted)) report('daily', [await measureDaily()]);
// These take minutes and use much of the machine, so each runs only by its full name.
if (wanted === 'kill') report('kill', [await measureKills()]);
if (wanted === 'slow') {
  const players = await measureSlow(2);
  for (const [player, figures] of Object.entries(players)) report(`slow, ${player}`, figures);
}
await measureModules(browser);
await browser.close();

/** Runs every *.page.ts of this folder without the app around it. */
async function measureModules(browser: Browser): Promise<void> {
  const files = readdirSync(import.meta.dirname).filter(
    (name) => name.endsWith('.page.ts') && name.startsWith(wanted),
  );
  if (files.length === 0) return;
  const server = await serveModules();
  for (const file of files) {
    const run = callerOf<{ run(): Promise<Figure[]> }>(`tests/bench/${file}`);
    const rounds: Figure[][] = [];
    for (let round = 0; round < ROUNDS; round++) {
      const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
      await page.goto(server.address);
      rounds.push(await run(page, 'run'));
      await page.close();
    }
    report(file.replace('.page.ts', ''), rounds);
  }
  await server.close();
}
