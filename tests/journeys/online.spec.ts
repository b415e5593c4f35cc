import { devices, expect, type Page, test } from '@playwright/test';

async function start(page: Page, name: string, path = '/'): Promise<void> {
  await page.goto(path);
  await page.getByTestId('FIRST_LAUNCH_NAME_INPUT').getByRole('textbox').fill(name);
  await page.getByTestId('FIRST_LAUNCH_NAME_SAVE').tap();
}

test('a player signs up, hosts a game, and plays it with a friend who comes by the link', async ({
  page: ada,
  browser,
  baseURL,
}) => {
  test.setTimeout(240_000);
  await start(ada, 'Ada');
  await ada.getByTestId('HOME_TILE_online').tap();
  await ada.getByTestId('ONLINE_CREATE_LIVE').tap();
  await ada.getByTestId('ONLINE_SIGNUP_SUBMIT').tap();
  await expect(ada.getByTestId('ONLINE_LOBBY')).toBeVisible();
  const code = await ada.getByTestId('ONLINE_INVITE').textContent();

  const context = await browser.newContext({ ...devices['Pixel 7'], locale: 'en-GB', baseURL });
  const bo = await context.newPage();
  await start(bo, 'Bo', `/m/${code?.trim()}/Ada`);
  await bo.getByRole('button', { name: 'Join game' }).tap();
  await expect(bo.getByTestId('ONLINE_LOBBY')).toContainText('Ada');

  await expect(ada.getByTestId('ONLINE_LOBBY')).toContainText('Bo');
  await ada.getByRole('button', { name: 'Start new round' }).tap();
  for (const page of [ada, bo]) await expect(page.getByRole('timer')).toBeVisible({ timeout: 40_000 });

  // A friend who leaves in the middle keeps nobody waiting.
  const close = bo.locator('[data-screen=GameOnline]').getByTestId('BUTTON_CLOSE');
  await close.tap();
  await close.tap();
  await expect(bo.getByTestId('HOME_VIEW').or(bo.getByTestId('ONLINE_TAB'))).toBeVisible();
  await expect(ada.locator('[data-screen=GameOnline]')).not.toContainText('Bo');
  await context.close();
});
