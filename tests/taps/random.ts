// Taps 500 times at random on five maps and checks each answer against the true outlines of the areas. The outlines are
// in the cache of the map data's build: npm run geodata, then CHROMIUM=... npx tsx tests/taps/random.ts [seed] [keep].
// "keep" makes some clear cases those of the journey.
import { writeFileSync } from 'node:fs';
import { chromium, type Page } from '@playwright/test';
import { random, setRandom } from '@/platform/clock';
import type { Box, Point } from '@/platform/map-view';
import { launchOptions } from '../chromium';
import { callerOf, serveModules } from '../modules';
import type * as MapPage from './map.page';
import { readShapes, Shape } from './Shape';
import { type Area, View } from './View';

/** Converts the properties of an area in the cache to those of the map's features. */
type Read = (properties: MapPage.Properties) => MapPage.Properties | null;

/** The build's list of seas and mountain ranges, with the function that returns their ids. */
const build: {
  seas: MapPage.Properties[];
  ranges: MapPage.Properties[];
  mapIdsOf(area: MapPage.Properties): MapPage.Properties;
} = await import(new URL('../../geodata/lib/authoredAreas.mjs', import.meta.url).href);

const authored: Read = ({ key }) => {
  const area = [...build.seas, ...build.ranges].find((each) => each.key === key);
  // Areas without a colour belong to no category.
  return area?.colour ? build.mapIdsOf(area) : null;
};
const country: Read = ({ adm0_a3, gu_a3 }) => ({ ADM0_A3: adm0_a3, GU_A3: gu_a3 });

const MAPS: readonly (readonly [category: string, shapes: string, read: Read])[] = [
  ['Countries of the World', 'islands-6', country],
  ['Countries in Oceania', 'islands-6', country],
  ['US States', 'states-6', (state) => (state.adm0_a3 === 'USA' ? state : null)],
  ['Mountain ranges of the world', 'mountains-6', authored],
  ['Seas and oceans of the world', 'marine-5', authored],
];
const VIEWS = 5;
const TAPS = 20;
/** How many points are tried until one hits an area, as taps on the open sea are too easy. */
const AIM = 10;
/** The share of taps that are placed beside a small area. */
const BESIDE = 0.1;
/** How many taps of each view, and how many views of each map, the journey gets. */
const KEPT = { taps: 5, views: 2 };
const SIZE = { width: 390, height: 844 };

/** Taps on one view of a map, and the right answers. */
export interface KnownView {
  category: string;
  box: Box;
  taps: { point: Point; answer: MapPage.Answer | null }[];
}

const run = callerOf<typeof MapPage>('tests/taps/map.page.ts');
const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)];

/** Chooses a part of the world between 5 and 45 degrees wide, around the outline of some area. */
function someBox(areas: readonly Area[]): Box {
  const [x, y] = pick(areas).shape.pointAt(random());
  const half = 2.5 + 20 * random() ** 2;
  return [x - half, Math.max(y - half, -80), x + half, Math.min(y + half, 80)];
}

/** Chooses a point, mostly on an area, sometimes beside one that is hard to hit. */
function somePoint(view: View): Point {
  const isShown = ([x, y]: Point) => x >= 0 && y >= 0 && x < SIZE.width && y < SIZE.height;
  let point: Point = [0, 0];
  for (let tries = 0; tries < AIM; tries++) {
    const isBeside = view.tiny.length > 0 && random() < BESIDE;
    const [x, y] = isBeside ? view.find(pick(view.tiny), random()) : [SIZE.width / 2, SIZE.height / 2];
    const [across, down] = isBeside ? [30, 20] : [SIZE.width, SIZE.height];
    const next: Point = [Math.floor(x + (random() - 0.5) * across), Math.floor(y + (random() - 0.5) * down)];
    if (!isShown(next)) continue;
    point = next;
    if (isBeside || view.near(point, [0, 0]).length > 0) break;
  }
  return point;
}

/** The areas of the category whose map the page shows. */
async function readAreas(page: Page, file: string, read: Read): Promise<Area[]> {
  const features = readShapes(file).flatMap((feature) => {
    const properties = read(feature.properties);
    return properties ? [{ feature, properties }] : [];
  });
  const properties = features.map((each) => each.properties);
  const titles = await run(page, 'titlesOf', properties);
  return features.flatMap(({ feature }, i) =>
    titles[i] ? [{ shape: new Shape(feature), title: titles[i] }] : [],
  );
}

/** Chooses taps with different answers, those beside an area first. */
function choose(taps: KnownView['taps']): KnownView['taps'] {
  const byTitle = new Map(taps.map((tap) => [tap.answer?.title, tap]));
  const rank = ({ answer }: (typeof taps)[number]) => (answer ? Number(answer.isExact) : 2);
  return [...byTitle.values()].sort((a, b) => rank(a) - rank(b)).slice(0, KEPT.taps);
}

const [seed = '1', keep] = process.argv.slice(2);
setRandom(Number(seed));
const server = await serveModules();
const browser = await chromium.launch(launchOptions);
const context = await browser.newContext({ viewport: SIZE });
const known: KnownView[] = [];
const count = { exact: 0, near: 0, nothing: 0, wrong: 0 };

for (const [category, file, read] of MAPS) {
  const page = await context.newPage();
  await page.goto(server.address);
  await run(page, 'open', category);
  const areas = await readAreas(page, file, read);
  for (let look = 0; look < VIEWS; look++) {
    const { box, tiny, asked } = await run(page, 'look', look === 0 ? null : someBox(areas));
    const view = new View(box, SIZE, areas, tiny, asked);
    const taps: KnownView['taps'] = [];
    for (let tap = 0; tap < TAPS; tap++) {
      const point = somePoint(view);
      await page.mouse.click(...point);
      const answer = await run(page, 'nextAnswer');
      count[answer ? (answer.isExact ? 'exact' : 'near') : 'nothing']++;
      if (!view.accepts(point, answer)) {
        count.wrong++;
        console.log(category, box, point, 'gave', answer, 'near', view.near(point, [15, 10]));
      }
      const expected = view.expect(point);
      if (expected !== undefined) taps.push({ point, answer: expected });
    }
    if (look < KEPT.views && taps.some((each) => each.answer)) {
      known.push({ category, box, taps: choose(taps) });
    }
  }
  await page.close();
}

const { exact, near, nothing, wrong } = count;
console.log(`Taps on an area: ${exact}, near one: ${near}, on nothing: ${nothing}. Misunderstood: ${wrong}`);
if (keep) writeFileSync(new URL('../journeys/taps.json', import.meta.url), `${JSON.stringify(known)}\n`);
await browser.close();
await server.close();
process.exitCode = wrong > 0 ? 1 : 0;
