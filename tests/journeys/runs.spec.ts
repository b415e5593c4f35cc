import { expect, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { callerOf } from '../modules';
import { test } from './moduleTest';
import type * as Runs from './runs.page';
import { doubleTap, press } from './steps';

// Plays whole runs of Match Point and The Link.

const { ID } = Test;

const run = callerOf<typeof Runs>('tests/journeys/runs.page.ts');

async function openGame(page: Page, tile: string): Promise<void> {
  await page.goto('/empty');
  await run(page, 'openApp');
  await page.getByTestId(ID.FIRST_LAUNCH_NAME_RANDOM).tap();
  await page.getByTestId(`HOME_TILE_${tile}`).tap();
}

/** Pulls a place nearer to the middle of the window, as far as one movement of a finger goes. */
async function pullMap(page: Page, place: { x: number; y: number } | null): Promise<void> {
  if (!place) return;
  const { width, height } = page.viewportSize() ?? { width: 0, height: 0 };
  const [x, y] = [width / 2, height / 2];
  const limit = (distance: number) => Math.max(-x / 2, Math.min(distance, x / 2));
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x - limit(place.x - x), y - limit(place.y - y), { steps: 5 });
  await page.mouse.up();
}

test('Match Point: right countries are worth points, wrong ones cost lives, the last one ends the run', async ({
  page,
}) => {
  await openGame(page, 'matchpoint');
  await press(page, 'MP_START_BUTTON');
  const tap = async (isRight: boolean) => {
    const point = await run(page, 'findTap', isRight);
    if (point) await page.touchscreen.tap(point.x, point.y);
    // Some questions are only about countries that the first view doesn't show.
    else if (isRight) await pullMap(page, await run(page, 'findMatch'));
  };
  await expect(async () => {
    await tap(true);
    expect((await run(page, 'getMatchPoint')).foundIds).not.toEqual([]);
  }).toPass();
  await expect(async () => {
    // In a speed round wrong countries cost no life.
    await tap((await run(page, 'getMatchPoint')).roundType === 'timed');
    const next = page.getByTestId(ID.BUTTON_NEXT);
    if (await next.isVisible()) await next.tap();
    await expect(page.getByTestId('MP_RESULT_BANNER')).toBeVisible({ timeout: 200 });
  }).toPass({ intervals: [300] });
  const { result } = await run(page, 'getMatchPoint');
  expect(result?.newBest).toBe(true);
  await expect(page.getByTestId('MP_RESULT_BANNER')).toContainText(String(result?.score));
});

test('The Link: a right answer counts, three wrong ones end the run', async ({ page }) => {
  await openGame(page, 'link');
  // The second half of the double tap must not answer the question that appears under the finger.
  await doubleTap(page.getByTestId('THE_LINK_START'));
  await expect(page.getByTestId(ID.OPTIONS_VIEW)).toBeVisible();
  expect((await run(page, 'getTheLink')).reveal).toBeNull();
  const answer = async (isRight: boolean) => {
    const { options, correctId } = await run(page, 'getTheLink');
    const place = options.findIndex(({ id }) => (id === correctId) === isRight);
    await page.getByTestId(`${ID.OPTIONS_VIEW_BUTTON}_${place}`).getByRole('button').tap();
    await press(page, ID.BUTTON_NEXT);
  };
  await answer(true);
  const { score } = await run(page, 'getTheLink');
  expect(score).toBeGreaterThanOrEqual(100);
  for (let lives = 3; lives > 0; lives--) await answer(false);
  await expect(page.getByTestId('THE_LINK_RESULT_BANNER')).toContainText(String(score));
});

test('on a small phone the figures of a run leave the close button free, with large texts too', async ({
  page,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await openGame(page, 'matchpoint');
  await press(page, 'MP_START_BUTTON');
  await run(page, 'showAllFigures');
  const figures = page.getByTestId('MP_HUD');
  await expect(figures).toContainText('24,225');
  const close = await page.getByTestId(ID.BUTTON_CLOSE).boundingBox();
  for (const size of ['100%', '200%']) {
    await page.addStyleTag({ content: `html { font-size: ${size} }` });
    for (const figure of await figures.locator('> *').all()) {
      const { x = 0 } = (await figure.boundingBox()) ?? {};
      expect(x).toBeGreaterThan((close?.x ?? 0) + (close?.width ?? 0));
    }
  }
});
