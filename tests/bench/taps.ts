// Measures how long the map and the buttons of the quick games take to change their colours after a tap.
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { serve } from '@hono/node-server';
import type { Browser, Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { createApp } from '../../server/app';
import { buildPage } from './builtPage';
import { type Figure, median } from './report';

const { ID } = Test;
const ROOT = fileURLToPath(new URL('../../', import.meta.url));
const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true, locale: 'en-GB' };
/**
 * At 60 frames a second a frame lasts about 16.7 ms, so this is about 8.3 ms. The figures double
 * it where a whole frame is the limit.
 */
const HALF_A_FRAME = 1000 / 60 / 2;
/**
 * Hops within a leg and last hops of a leg count together towards this number, so 24 of one kind
 * and 6 of the other end the game.
 */
const HOPS = 30;
const ANSWERS = 10;

/**
 * Derived from the function in the page, so that a change of what it returns shows up here as a
 * type error.
 */
type Touch = ReturnType<Window['games']['getLastTouch']>;

/**
 * Plays the five games one after the other in the same page and makes the figures only after the
 * browser context and the server have been closed. The games can't run side by side, because they
 * share that page and its last touch.
 */
export async function measureTaps(browser: Browser): Promise<Figure[]> {
  const page = await buildPage('playedGames');
  const app = createApp(process.env.APP_FOLDER ?? `${ROOT}dist`);
  // Port 0 lets the system choose a free port, which the address below reads back. The built page
  // answers first; what it has no answer for goes on to the app.
  const server = serve({ port: 0, fetch: (request) => page(request) ?? app.fetch(request) });
  const address = `http://localhost:${(server.address() as AddressInfo).port}/playedGames`;
  // Without service workers, requests can't be answered from a worker's cache and reach the server
  // above.
  const context = await browser.newContext({ ...PHONE, serviceWorkers: 'block' });
  // Functions given to evaluate arrive in the page as text, without the helpers of this process.
  // If they call __name, they find this stand-by, which returns its argument. As a string, it
  // reaches the page unchanged.
  await context.addInitScript('globalThis.__name = (value) => value');
  const first = await context.newPage();
  await first.goto(address);
  // Done once for the whole context: the later loads find the name in its storage and go straight
  // to the home view.
  await first.getByTestId(ID.FIRST_LAUNCH_NAME_RANDOM).tap();

  // Loads the page again, so that a game begins from the home view whatever the one before has
  // left open.
  const open = async (tile: string, start: string) => {
    await first.goto(address);
    await first.getByTestId(`${ID.HOME_TILE}_${tile}`).tap();
    await press(first, start);
    await first.waitForTimeout(2000);
  };
  await open('borderhop', 'BH_START_BUTTON');
  const { hops, arrivals, bare } = await hop(first);
  await open('matchpoint', 'MP_START_BUTTON');
  const countries = await tapCountries(first);
  await open('link', 'THE_LINK_START');
  const links = await answerLinks(first);
  await open('silhouette', 'REVEAL_START');
  const shapes = await nameShapes(first);
  await open('landmark', 'LIC_START_BUTTON');
  const { choices, verdicts } = await findLandmarks(first);
  await context.close();
  server.close();

  // Expects the touches in the order of play and at least one of them. Colours after 12, 5 and 7
  // ms give a median of 7, a first of 12 and a worst of 12.
  const figures = (what: string, touches: Touch[]): Figure[] => {
    const colors = touches.map((touch) => touch.colors);
    return [
      [what, median(colors), 'half a frame', HALF_A_FRAME],
      ['  the first of a visit', colors[0], '', 0],
      ['  worst', Math.max(...colors), '', 0],
      [
        '  until the next frame can begin',
        median(touches.map(({ end }) => end)),
        'a frame',
        2 * HALF_A_FRAME,
      ],
    ];
  };
  // The second row compares hops with what the same page needs for the bare work, so that limit
  // moves with the speed of the machine.
  return [
    ...figures('Border Hop: a hop', hops),
    ['  the same', median(hops.map(({ colors }) => colors)), 'a bare query and ten colours', median(bare)],
    ...figures('Border Hop: the last hop of a leg', arrivals),
    ...figures('Match Point: a country', countries),
    ...figures('The Link: an answer', links),
    ...figures('Silhouette: an answer', shapes),
    ...figures('Landmarks: a choice', choices),
    ...figures('Landmarks: an answer', verdicts),
  ];
}

/** Presses a button until it reacts. At first the app may take the press for the second half of a double tap. */
async function press(page: Page, testId: string): Promise<void> {
  const button = page.getByTestId(testId);
  await button.waitFor();
  // Ends only when the button is gone, so it suits buttons that disappear once they react. A tap
  // may fail because the button vanishes after the check; that error is dropped, and the next
  // check ends the loop.
  while (await button.isVisible()) {
    await button.tap({ timeout: 2000 }).catch(() => {});
    await page.waitForTimeout(300);
  }
}

/**
 * The page keeps the last touch, so this has to run after a tap and before the next one. The pause
 * lets the touch be measured to its end.
 */
const readTouch = async (page: Page) => {
  await page.waitForTimeout(300);
  return page.evaluate(() => window.games.getLastTouch());
};

/** Plays Border Hop on the shortest way, journey after journey. */
async function hop(page: Page) {
  const hops: Touch[] = [];
  const arrivals: Touch[] = [];
  const bare: number[] = [];
  while (hops.length + arrivals.length < HOPS) {
    const [x, y] = await page.evaluate(() => window.games.find(window.games.chooseHop(true)));
    // Waits until the map has stopped moving.
    await page.waitForTimeout(700);
    // Compared with the count after the tap: 3 before and 4 after is a hop, 3 and 3 is a tap that
    // claimed nothing and isn't counted.
    const before = await page.evaluate(() => window.games.getJourney().claimedIds.length);
    await page.touchscreen.tap(x, y);
    const time = await readTouch(page);
    const { status, claimedIds } = await page.evaluate(() => window.games.getJourney());
    // The status is read after the tap. If the journey is no longer running, this hop was the last
    // of its leg.
    if (claimedIds.length > before) (status === 'running' ? hops : arrivals).push(time);
    // Measured at the same point right after the tap, so that both numbers come from the same view
    // of the map.
    bare.push(await page.evaluate((at) => window.games.touchBareMap(...at), [x, y] as [number, number]));
    if (status === 'interstitial') await press(page, ID.BUTTON_NEXT);
    if (status === 'finished') await page.getByTestId('BH_RESULT_BANNER').getByRole('button').tap();
  }
  return { hops, arrivals, bare };
}

/** Taps countries that match, also those outside the first view. */
async function tapCountries(page: Page): Promise<Touch[]> {
  const times: Touch[] = [];
  while (times.length < ANSWERS) {
    // Both values come from one call, so that the count belongs to the moment at which the country
    // was chosen.
    const [country, found] = await page.evaluate(() => [
      window.games.chooseMatch(),
      window.games.getMatchPoint().foundIds.length,
    ]);
    if (country) {
      const [x, y] = await page.evaluate((one) => window.games.find(one), country);
      // Waits until the map has stopped moving.
      await page.waitForTimeout(700);
      await page.touchscreen.tap(x, y);
      const time = await readTouch(page);
      const { foundIds } = await page.evaluate(() => window.games.getMatchPoint());
      if (foundIds.length > found) times.push(time);
    }
    // This check doesn't wait. With no button there, the loop simply looks for another match.
    const next = page.getByTestId(ID.BUTTON_NEXT);
    if (await next.isVisible()) await next.tap();
  }
  return times;
}

async function answerLinks(page: Page): Promise<Touch[]> {
  const times: Touch[] = [];
  while (times.length < ANSWERS) {
    // The buttons are numbered from 0 in the order of the options: if the third one is correct,
    // the test id ends in _2.
    const place = await page.evaluate(() => {
      const { options, correctId } = window.games.getTheLink();
      return options.findIndex(({ id }) => id === correctId);
    });
    await page.getByTestId(`${ID.OPTIONS_VIEW_BUTTON}_${place}`).getByRole('button').tap();
    // Read before the next button is pressed, as that press is a touch too.
    times.push(await readTouch(page));
    await press(page, ID.BUTTON_NEXT);
    await page.waitForTimeout(500);
  }
  return times;
}

async function nameShapes(page: Page): Promise<Touch[]> {
  const times: Touch[] = [];
  while (times.length < ANSWERS) {
    const { right } = await page.evaluate(() => window.games.getSilhouette());
    // Without the exact name, Niger would also find the button of Nigeria.
    await page.getByRole('button', { name: right, exact: true }).tap();
    times.push(await readTouch(page));
    await press(page, 'REVEAL_NEXT');
    await page.waitForTimeout(500);
  }
  return times;
}

/** Taps a wrong country and then the right one. */
async function findLandmarks(page: Page) {
  const choices: Touch[] = [];
  const verdicts: Touch[] = [];
  // A round adds two choices and two verdicts, so ten choices take five rounds.
  while (choices.length < ANSWERS) {
    // The wrong one comes first, because the right answer ends the round.
    for (const which of ['wrong', 'right'] as const) {
      const [x, y] = await page.evaluate(
        (one) => window.games.find(window.games.getLandmarkCountry()[one]),
        which,
      );
      await page.waitForTimeout(700);
      await page.touchscreen.tap(x, y);
      // Choosing and confirming are two touches, so the choice is read before the button is
      // tapped.
      choices.push(await readTouch(page));
      await page.getByTestId(ID.BUTTON_CONFIRM).tap();
      verdicts.push(await readTouch(page));
    }
    await press(page, ID.BUTTON_NEXT);
    await page.waitForTimeout(1000);
  }
  return { choices, verdicts };
}
