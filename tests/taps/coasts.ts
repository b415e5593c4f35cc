// Measures on all maps of areas how many taps on water beside a coast choose another area than the nearest one, and how
// often a player who aims at a small area hits it: CHROMIUM=... npx tsx tests/taps/coasts.ts. Words behind it choose the
// maps whose titles contain them.
import { chromium } from '@playwright/test';
import { launchOptions } from '../chromium';
import { callerOf, serveModules } from '../modules';
import type * as MapPage from './map.page';

const WORLD = 'Countries of the World';
const TAPS = 300;

const run = callerOf<typeof MapPage>('tests/taps/map.page.ts');
const toPercent = (share: number) => `${Math.round(100 * share)} %`;

const server = await serveModules();
const browser = await chromium.launch(launchOptions);
const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
const open = async (category: string) => {
  await page.goto(server.address);
  await run(page, 'open', category);
  await run(page, 'look', null);
};

await open(WORLD);
const words = process.argv.slice(2);
const titles = await run(page, 'getAreaCategories');
for (const title of titles.filter((each) => words.every((word) => each.includes(word)))) {
  await open(title);
  console.log(`${title}: ${toPercent(await run(page, 'missCoasts', TAPS, true))} beside coasts go elsewhere`);
  // Match Point gives small countries no lead.
  if (title === WORLD)
    console.log(`  in Match Point ${toPercent(await run(page, 'missCoasts', TAPS, false))}`);
  const small = Object.entries(await run(page, 'aimAtSmallAreas'));
  if (small.length > 0)
    console.log(`  hit: ${small.map(([name, share]) => `${name} ${toPercent(share)}`).join(', ')}`);
}
await browser.close();
await server.close();
