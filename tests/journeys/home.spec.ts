import { expect, type Page } from '@playwright/test';
import { test } from './journeyTest';
import { enterName } from './steps';

async function startAsNewPlayer(page: Page) {
  await page.goto('/');
  await enterName(page, 'Ada Lovelace');
  await expect(page.getByRole('heading', { name: 'Ada Lovelace' })).toBeVisible();
}

test('a new player gives a name, looks at the categories and comes back to the tile used last', async ({
  page,
}) => {
  await startAsNewPlayer(page);
  const firstCard = page.getByTestId(/^HOME_(JOURNEY_)?TILE/).first();
  await expect(firstCard).toHaveAccessibleName(/^Begin with/);

  await page.getByTestId('HOME_TILE_play').tap();
  await expect(page.getByTestId('BUTTON_HOME')).toBeVisible();
  await page.goBack();
  await expect(firstCard).toHaveAccessibleName('Play');

  // The size of the smallest phone in landscape.
  await page.setViewportSize({ width: 568, height: 320 });
  await expect(page.getByTestId('daily_challenge_banner')).toBeVisible();
});

test('settings hold, and the back key closes them first', async ({ page }) => {
  await startAsNewPlayer(page);
  await page.getByTestId('HOME_SETTINGS_BUTTON').tap();
  const voices = page.getByRole('switch', { name: 'Cheering voices' });
  await voices.tap();
  await expect(voices).not.toBeChecked();

  await page.getByTestId('screens/settings/licenses').tap();
  await expect(page.getByText('GeoNames', { exact: true })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Licenses', exact: true })).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  await expect(page.getByRole('dialog').getByRole('button', { name: 'Settings' })).toBeFocused();
  await expect(page.getByText(/^react \(/)).toBeVisible();
  await page.goBack();
  await expect(voices).toHaveCount(0);
  await expect(page.getByTestId('HOME_VIEW')).toBeVisible();

  await page.reload();
  await page.getByTestId('HOME_SETTINGS_BUTTON').tap();
  await expect(voices).not.toBeChecked();
});
