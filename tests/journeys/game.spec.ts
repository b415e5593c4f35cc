import { expect, type Page, test } from '@playwright/test';
import { Test } from '@/core/testIdentifiers';
import { callerOf, serveModules } from '../modules';
import type * as Game from './game.page';

const { BUTTON_CLOSE, BUTTON_CONFIRM, BUTTON_NEXT, INTRO_BANNER_VIEW, LOCATION_VIEW } = Test.ID;

let server: Awaited<ReturnType<typeof serveModules>>;

test.beforeAll(async () => {
  server = await serveModules();
});
test.afterAll(() => server.close());

const run = callerOf<typeof Game>('tests/journeys/game.page.tsx');

async function open(page: Page, title: string): Promise<void> {
  await page.goto(server.address);
  await run(page, 'start', title);
  await expect(page.getByTestId(INTRO_BANNER_VIEW)).toBeVisible();
  await expect(page.getByTestId(INTRO_BANNER_VIEW)).toBeHidden();
}

/** Taps the map until it takes the answer: it does once it is drawn. */
async function tapMap(page: Page, title?: string): Promise<void> {
  await expect(async () => {
    const [x, y] = (await run(page, 'pointOf', title)) ?? [0, 0];
    await page.touchscreen.tap(x, y);
    await expect(page.getByTestId(BUTTON_CONFIRM)).toBeVisible({ timeout: 500 });
  }).toPass();
}

test('a round on the map: a right answer, a wrong one, and the results', async ({ page }) => {
  await open(page, 'Countries in South America');
  await tapMap(page);
  await page.getByTestId(BUTTON_CONFIRM).tap();
  expect(await run(page, 'getRound')).toMatchObject({ state: 'round_results', result: 'right' });

  await page.waitForTimeout(400);
  await page.getByTestId(BUTTON_NEXT).tap();
  const { asked } = await run(page, 'getRound');
  const other = asked === 'Brazil' ? 'Argentina' : 'Brazil';
  await tapMap(page, other);
  await page.getByTestId(BUTTON_CONFIRM).tap();
  expect(await run(page, 'getRound')).toMatchObject({ asked, answered: other, result: 'wrong' });
  await expect(page.getByTestId(LOCATION_VIEW)).toContainText(asked ?? '');

  await page.getByTestId(BUTTON_CLOSE).tap();
  await expect.poll(async () => (await run(page, 'getRound')).state).toBe('final_results');
});

test('a tap on an option pin answers by itself', async ({ page }) => {
  await open(page, 'Capitals of South America');
  await expect(async () => {
    const [x, y] = (await run(page, 'pointOf')) ?? [0, 0];
    await page.touchscreen.tap(x, y - 10);
    await expect(page.getByTestId(BUTTON_NEXT)).toBeVisible({ timeout: 1000 });
  }).toPass();
  expect((await run(page, 'getRound')).state).toBe('round_results');
});
