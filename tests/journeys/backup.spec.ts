import { expect, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { test } from './journeyTest';
import { enterName, pressToOpen } from './steps';

const { ID } = Test;
const importButton = (page: Page) => page.getByRole('button', { name: 'Import cloud credentials' });

/** Older browsers lack a clipboard that pages can read. This one is only the page's own. */
function bringClipboard(): void {
  let copied = '';
  const clipboard = {
    writeText: async (text: string) => {
      copied = text;
    },
    readText: async () => copied,
  };
  Object.defineProperty(navigator, 'clipboard', { value: clipboard });
}

/** Switches the backup on and opens the prompt with its account. */
async function openBackup(page: Page, name: string): Promise<void> {
  await page.addInitScript(bringClipboard);
  await page.goto('/');
  await enterName(page, name);
  const backup = page.getByRole('switch', { name: 'Save data in Cloud' });
  const account = page.getByTestId('screens/settings/cloud_credentials');
  await pressToOpen(page.getByTestId(ID.HOME_SETTINGS_BUTTON), backup);
  await pressToOpen(backup, account);
  await pressToOpen(account, importButton(page));
}

test('a backup moves to another device, which asks who plays once nothing covers the home view', async ({
  page,
  browser,
}) => {
  await openBackup(page, 'Ada');
  await page.getByRole('button', { name: 'Copy cloud credentials' }).tap();
  const account = await page.evaluate(() => navigator.clipboard.readText());

  const otherDevice = await browser.newContext({ hasTouch: true, viewport: { width: 390, height: 844 } });
  const other = await otherDevice.newPage();
  await openBackup(other, 'Bo');
  await other.evaluate((text) => navigator.clipboard.writeText(text), account);
  const { username } = JSON.parse(account);
  await importButton(other).tap();
  await expect(other.getByText(username)).toBeVisible();
  const question = other.getByRole('dialog', { name: 'New user found' });
  await other.getByRole('button', { name: 'Close' }).last().tap();
  await expect(importButton(other)).toBeHidden();
  await expect(question).toBeHidden();
  await other.getByRole('dialog', { name: 'Settings' }).getByRole('button', { name: 'Close' }).tap();
  await expect(question).toBeVisible();
  await question.getByRole('button', { name: 'Ada' }).tap();
  await expect(question).toBeHidden();
  await expect(other.getByRole('heading', { name: 'Ada' })).toBeVisible();
  await otherDevice.close();
});
