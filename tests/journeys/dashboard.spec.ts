import { expect, type Page } from '@playwright/test';
import { test } from './journeyTest';

/** Opens the dashboard as a new player who wants to learn. */
async function openDashboard(page: Page): Promise<void> {
  await page.goto('/');
  await page.getByTestId('FIRST_LAUNCH_NAME_RANDOM').tap();
  await page.getByTestId('HOME_TILE_learn').tap();
}

test('a category is chosen in the drawer, and its map tells of a tapped country', async ({ page }) => {
  await openDashboard(page);
  const map = page.getByTestId('MAP_VIEW');
  await page.getByText('Countries in Europe').tap();
  await page.getByText('Countries in Africa').tap();
  await expect(page.getByText('Countries in Asia')).toBeHidden();
  await expect(page.getByText('Level 1/7')).toBeVisible();

  // A point in the Sahara. Every country there is an answer.
  const { width, height } = page.viewportSize() ?? { width: 0, height: 0 };
  await expect(async () => {
    await page.touchscreen.tap(width * 0.4, height * 0.35);
    await expect(map.getByText('Rounds')).toBeVisible({ timeout: 5000 });
  }).toPass();
  await map.getByText('Rounds').tap();
  await expect(map.getByText('Rounds')).toBeHidden();

  await page.getByTestId('BUTTON_START_dashboard').tap();
  await expect(page.locator('[data-screen=Game]')).toContainText('Countries in Africa');
});
