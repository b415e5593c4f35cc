import { readFileSync } from 'node:fs';
import { expect, type Locator, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { GameMode, GameType } from '@/core/enumerations';
import { translationEn as texts } from '@/localisation/translationEn';
import type { Point } from '@/platform/map-view';
import { callerOf } from '../modules';
import type * as MapPage from '../taps/map.page';
import type { KnownView } from '../taps/random';
import { test } from './moduleTest';
import * as round from './roundSteps';
import { middleOf, takeHands } from './steps';

// The taps were chosen for a window of exactly this size, which a mobile page would scale.
test.use({ isMobile: false });

const run = callerOf<typeof MapPage>('tests/taps/map.page.ts');
const views: KnownView[] = JSON.parse(readFileSync(new URL('taps.json', import.meta.url), 'utf8'));

test('a tap names the area that the player means', async ({ page }) => {
  let category = '';
  for (const view of views) {
    if (view.category !== category) {
      category = view.category;
      await page.goto('/empty');
      await run(page, 'open', category);
    }
    await run(page, 'look', view.box);
    for (const { point, answer } of view.taps) {
      await page.mouse.click(...point);
      expect(await run(page, 'nextAnswer'), `${category} ${point}`).toEqual(answer);
    }
  }
});

const { ID } = Test;
/** Players need so long to read a question, ms. An earlier tap on the map was meant for the one before. */
const READING = 500;
/** Ms between the taps of a double tap, and how long a finger stays down. */
const BETWEEN = 120;
const DOWN = 30;

/** Where a button is, once players have read it. */
async function findRead(button: Locator): Promise<Point> {
  await middleOf(button);
  await button.page().waitForTimeout(READING);
  return middleOf(button);
}

/** Taps twice on one spot. After the first tap the page is busy for so many ms. */
async function tapTwice(page: Page, spot: Point, busy: number): Promise<void> {
  await page.evaluate((time) => {
    const block = () => {
      const end = performance.now() + time;
      while (performance.now() < end);
    };
    addEventListener('pointerup', block, { once: true, capture: true });
  }, busy);
  const hands = await takeHands(page);
  const time = Date.now();
  const first = hands.tap(spot, { time, hold: DOWN });
  await page.waitForTimeout(BETWEEN);
  await Promise.all([first, hands.tap(spot, { time: time + BETWEEN, hold: DOWN })]);
  // Otherwise the next tap on this spot would still belong to the same touch.
  await page.waitForTimeout(READING);
}

/** Where the asked place is, once the question has been read. */
async function findAsked(page: Page): Promise<Point> {
  await page.locator('[data-screen="Game"] [aria-busy="false"]').waitFor();
  await page.waitForTimeout(READING);
  return round.run(page, 'pointOf');
}

for (const busy of [0, 100, 260, 500]) {
  test(`double taps press nothing unseen while the page is busy for ${busy} ms`, async ({ page }) => {
    const get = () => round.run(page, 'getRound');
    await round.openAsNewPlayer(page);
    await round.startRound(page, 'Countries in South America', { gameMode: GameMode.LEARN });

    await page.touchscreen.tap(...(await findAsked(page)));
    await tapTwice(page, await middleOf(page.getByTestId(ID.BUTTON_CONFIRM)), busy);
    const { asked, ...answered } = await get();
    expect(answered).toMatchObject({ state: 'round_results', result: 'right' });

    await tapTwice(page, await middleOf(page.getByTestId(ID.BUTTON_NEXT)), busy);
    const next = await get();
    expect(next).toMatchObject({ state: 'active', answered: null });
    expect(next.asked).not.toBe(asked);

    await tapTwice(page, await middleOf(page.getByTestId(ID.BUTTON_CLOSE)), busy);
    await page.getByRole('button', { name: texts.button_continue_playing }).tap();
    await expect.poll(async () => (await get()).state).toBe('active');

    await round.run(page, 'setSpeedMode', true);
    const view = await round.run(page, 'getView');
    const before = await get();
    await tapTwice(page, await findAsked(page), busy);
    await expect.poll(async () => (await get()).asked).not.toBe(before.asked);
    await findAsked(page);
    expect(await round.run(page, 'getView')).toEqual(view);
    expect(await get()).toMatchObject({ state: 'active', answered: null });
  });
}

test('a pin that was tapped twice confirms itself', async ({ page }) => {
  await round.openAsNewPlayer(page);
  await round.startRound(page, 'Capitals of South America', { gameMode: GameMode.LEARN, showPins: true });
  const [x, y] = await findAsked(page);
  await tapTwice(page, [x, y - 32], 0);
  await expect(page.getByTestId(ID.BUTTON_NEXT)).toBeVisible();
  expect((await round.run(page, 'getRound')).result).toBe('right');
});

/** The id of a finger that holds the device, and how long it rests, ms. */
const THUMB = 2;
const RESTING = 1600;
/** Ms between the taps of a quick player. */
const QUICK = 250;

for (const [width, height] of [
  [390, 844],
  [844, 390],
  [820, 1180],
] as const) {
  test(`a thumb that rests on the map answers nothing, and the other hand plays on: ${width} x ${height}`, async ({
    page,
  }) => {
    await page.setViewportSize({ width, height });
    const get = () => round.run(page, 'getRound');
    const next = page.getByTestId(ID.BUTTON_NEXT);
    await round.openAsNewPlayer(page);
    await round.startRound(page, 'Countries in South America', { gameMode: GameMode.LEARN });
    const hands = await takeHands(page);
    const edge: Point = [width - 5, height / 2];
    await findAsked(page);
    await hands.put(THUMB, edge);
    await page.waitForTimeout(RESTING);
    await hands.lift(THUMB);
    expect((await get()).result).toBeNull();

    await hands.put(THUMB, edge);
    await hands.tap(await findAsked(page));
    await hands.tap(await middleOf(page.getByTestId(ID.BUTTON_CONFIRM)));
    await expect.poll(async () => (await get()).result).toBe('right');
    await hands.tap(await findRead(next));
    await expect(next).toBeHidden();
    await page.waitForTimeout(RESTING);
    await hands.lift(THUMB);
    expect(await get()).toMatchObject({ state: 'active', result: null });
  });
}

test('quick players are heard', async ({ page }) => {
  const get = () => round.run(page, 'getRound');
  const next = page.getByTestId(ID.BUTTON_NEXT);
  await round.openAsNewPlayer(page);
  await round.startRound(page, 'Countries in South America', { gameMode: GameMode.LEARN });
  const hands = await takeHands(page);
  const { asked } = await get();
  await hands.tap(await findAsked(page));
  // "Next" comes where "Confirm" was.
  const button = await middleOf(page.getByTestId(ID.BUTTON_CONFIRM));
  let taps = 0;
  for (let time = Date.now(); (await get()).asked === asked; time += QUICK) {
    await page.waitForTimeout(Math.max(0, time - Date.now()));
    await hands.tap(button, { time });
    taps++;
  }
  expect(taps).toBeLessThan(20);

  await round.openApp(page);
  await expect(page.getByTestId(ID.HOME_VIEW)).toBeVisible();
  const quiz = { gameMode: GameMode.LEARN, gameType: GameType.OPTIONS };
  await round.startRound(page, 'Countries in South America', quiz);
  await hands.tap(await findRead(page.getByTestId(ID.OPTIONS_VIEW_BUTTON_CORRECT)));
  await hands.tap(await middleOf(next));
  await expect(next).toBeHidden();
});
