/*
 * Plays three quick games through real taps, each from its start to a result and into another
 * round. The tests ask functions inside the page for the state of the game and for the point where
 * a country is drawn, then tap there and check what the player sees. Opening a game replaces the
 * remote configuration first, so that slow machines don't run out of time. Taps on the map are
 * repeated until the game has taken them, as the map may still be moving.
 */
import { expect, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { callerOf } from '../modules';
import type * as Arcade from './arcade.page';
import { test } from './moduleTest';
import { press, pressAway } from './steps';

const { ID } = Test;

/**
 * Calls a function of that module in the browser by its name. Only its types are imported here, so
 * none of its browser code runs in this process.
 */
const run = callerOf<typeof Arcade>('tests/journeys/arcade.page.ts');

/** A busy machine is slower than players are, so no time runs out here. Three wrong guesses lose a country. */
const CONFIGURATION = {
  LANDMARK_IMAGE_CHALLENGE: { imageIntervalMs: 600_000, potFloor: 600 },
  REVEAL: { fullDrainMs: 600_000 },
};

async function open(page: Page, tile: string): Promise<void> {
  // Has to be in place before the app opens, or the app could ask for its configuration first.
  await page.route('**/remoteConfiguration', (route) => route.fulfill({ json: CONFIGURATION }));
  await page.goto('/empty');
  await run(page, 'openApp');
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_RANDOM).tap();
  await page.getByTestId(`${ID.HOME_TILE}_${tile}`).tap();
}

test('border hop: a leg without a detour, a lost journey, and the next one', async ({ page }) => {
  await open(page, 'borderhop');
  await press(page, 'BH_START_BUTTON');

  // Turning the screen and turning it back must not change anything.
  const getWidth = async () => (await page.getByTestId(ID.LOCATION_VIEW).boundingBox())?.width;
  const { width, height } = page.viewportSize() ?? { width: 390, height: 844 };
  // Waits for the full width before turning, so that the later checks compare with a finished
  // layout.
  await expect.poll(getWidth).toBe(width);
  await page.setViewportSize({ width: height, height: width });
  // On a screen of 390 by 844 the turned width is 844, so the view has to become narrower than
  // 422.
  await expect.poll(getWidth).toBeLessThan(height / 2);
  await page.setViewportSize({ width, height });
  await expect.poll(getWidth).toBe(width);

  const hop = async (isShort: boolean) => {
    const country = await run(page, 'chooseHop', isShort);
    // Each attempt moves the map and asks for the point anew, so a tap that missed is followed by
    // a fresh one.
    await expect(async () => {
      await page.touchscreen.tap(...(await run(page, 'find', country)));
      await expect
        .poll(async () => (await run(page, 'getJourney')).claimedIds, { timeout: 2000 })
        .toContain(country);
    }).toPass();
    return (await run(page, 'getJourney')).status;
  };
  // From a few countries no destination is as near as the first leg should be.
  const { par } = await run(page, 'getJourney');
  // The hop in the condition does the work; the loop ends with the first hop after which the
  // journey no longer runs.
  while ((await hop(true)) === 'running');
  await expect(page.getByText('Perfect route!')).toBeVisible();
  // A journey starts with 10 hops, the shortest way uses up par of them, and the finished leg
  // brings 7. With a par of 3 that makes 14, which the next leg begins with.
  const hops = 10 - par + 7;
  await expect(page.getByTestId('BH_HUD')).toHaveText(`Leg1Hops${hops}`);

  await press(page, ID.BUTTON_NEXT);
  await expect(page.getByTestId('BH_HUD')).toHaveText(`Leg2Hops${hops}`);
  // Going to the neighbour farthest from the destination uses up the hops, so the journey is lost
  // in its second leg and the result counts one.
  while ((await hop(false)) === 'running');
  const result = page.getByTestId('BH_RESULT_BANNER');
  await expect(result).toContainText(/Legs1.*New best!/);
  await pressAway(result.getByRole('button', { name: 'New round' }));
  await expect(page.getByTestId('BH_HUD')).toHaveText('Leg1Hops10');
});

test('silhouette: right, then wrong, a new best, and once more', async ({ page }) => {
  await open(page, 'silhouette');
  await press(page, 'REVEAL_START');
  await page.getByRole('button', { name: (await run(page, 'getSilhouette')).right, exact: true }).tap();
  // Takes 850 as well as 1,000, but not a score of 0.
  await expect(page.getByTestId('REVEAL_SCORE_VALUE')).toHaveText(/^[\d,]{3,5}$/);
  await press(page, 'REVEAL_NEXT');
  // The wrong answer ends the run, so the next press leads to the result instead of another
  // silhouette.
  await page.getByRole('button', { name: (await run(page, 'getSilhouette')).wrong, exact: true }).tap();
  await press(page, 'REVEAL_NEXT');

  await expect(page.getByText('Run complete', { exact: true })).toBeVisible();
  await expect(page.getByText('New best!', { exact: true })).toBeVisible();
  await expect(page.getByTestId('REVEAL_BEST_CAPSULE')).toHaveText(/^[\d,]{3,5}Highscore$/);
  await press(page, 'REVEAL_START');
  // Four answers show that a new run is on; going back then has to leave it for the home view.
  await expect(page.getByTestId(ID.OPTIONS_VIEW).getByRole('button')).toHaveCount(4);
  await page.goBack();
  await expect(page.getByTestId(ID.HOME_VIEW)).toBeVisible();
});

test('landmarks: one country found, one lost by wrong guesses, and once more', async ({ page }) => {
  await open(page, 'landmark');
  await press(page, 'LIC_START_BUTTON');
  const guess = async (which: 'right' | 'wrong') => {
    const country = (await run(page, 'getLandmarkCountry'))[which];
    // The button to confirm appears once a country is chosen, so it tells whether the tap has hit
    // one.
    await expect(async () => {
      await page.touchscreen.tap(...(await run(page, 'find', country)));
      await expect(page.getByTestId(ID.BUTTON_CONFIRM)).toBeVisible({ timeout: 1000 });
    }).toPass();
    await press(page, ID.BUTTON_CONFIRM);
  };
  const result = page.getByTestId('LIC_SCORE_RESULT');
  await guess('right');
  await expect(result).toHaveText(/^\+[\d,]{3,5}/);
  await press(page, ID.BUTTON_NEXT);
  // Countries already eliminated are passed over, so each guess is a new one: RUS, then CHN,
  // unless one of them is right or shares the sight.
  while (!(await result.isVisible())) await guess('wrong');
  await expect(result).toHaveText('Missed');
  await press(page, ID.BUTTON_NEXT);

  const card = page.getByTestId('LIC_INTRO_BANNER');
  // One country found of the two that were played.
  await expect(card).toContainText('Cleared1 / 2');
  await pressAway(card.getByRole('button', { name: 'Play again' }));
  await expect(page.getByTestId('LIC_LANDMARK_IMAGE')).toBeVisible();
});
