/*
 * Moves a backup between browser contexts by its credentials, as a player would by copying and
 * pasting. One context plays as Ada and copies the text; another, with storage of its own, pastes
 * it and has to end up with her profile. The tests differ in the receiver: a device where somebody
 * already plays has to ask who plays, while a fresh app on a home screen takes over Ada without a
 * question.
 */
import { expect, type Page } from '@playwright/test';
import { Test } from '@/core/build/testIdentifiers';
import { test } from './journeyTest';
import { enterName, pressToOpen } from './steps';

const { ID } = Test;
const importButton = (page: Page) => page.getByRole('button', { name: 'Import cloud credentials' });

/** A clipboard that is only the page's own. What was copied becomes the name of the window. */
function bringClipboard(): void {
  // Asynchronous like the real one, so that callers can wait for it.
  const writeText = async (text: string) => {
    window.name = text;
  };
  // The browser's own property has no setter, so a plain assignment wouldn't replace it.
  Object.defineProperty(navigator, 'clipboard', { value: { writeText } });
}

/** Switches the backup on and opens the prompt with its account. */
async function openBackup(page: Page, name: string): Promise<void> {
  // Scripts added this way run from the next load on, so this comes before the page is opened.
  await page.addInitScript(bringClipboard);
  await page.goto('/');
  await enterName(page, name);
  const backup = page.getByRole('switch', { name: 'Save data in Cloud' });
  const account = page.getByTestId('screens/settings/cloud_credentials');
  await pressToOpen(page.getByTestId(ID.HOME_SETTINGS_BUTTON), backup);
  await pressToOpen(backup, account);
  await pressToOpen(account, importButton(page));
}

/** Plays as Ada in a browser and gives the text with which another device gets her backup. */
async function copyBackup(page: Page): Promise<string> {
  await openBackup(page, 'Ada');
  await page.getByRole('button', { name: 'Copy cloud credentials' }).tap();
  // The text arrives some time after the tap, so this asks again until it is there.
  await expect.poll(() => page.evaluate(() => window.name)).not.toBe('');
  return page.evaluate(() => window.name);
}

const paste = (page: Page, text: string) => page.getByPlaceholder('Paste credentials').fill(text);

test('a backup moves to another device, which asks who plays once nothing covers the home view', async ({
  page,
  browser,
}) => {
  const account = await copyBackup(page);
  const otherDevice = await browser.newContext({ hasTouch: true, viewport: { width: 390, height: 844 } });
  const other = await otherDevice.newPage();
  await openBackup(other, 'Bo');
  await paste(other, account);
  // The credentials are JSON. Seeing the first device's username here shows that the import has
  // replaced the account.
  const { username } = JSON.parse(account);
  await importButton(other).tap();
  await expect(other.getByText(username)).toBeVisible();
  const question = other.getByRole('dialog', { name: 'New user found' });
  // The settings lie under the prompt and have a Close button too; the last one belongs to the
  // prompt.
  await other.getByRole('button', { name: 'Close' }).last().tap();
  await expect(importButton(other)).toBeHidden();
  // The settings still cover the home view, so the question has to wait until they are closed as
  // well.
  await expect(question).toBeHidden();
  await other.getByRole('dialog', { name: 'Settings' }).getByRole('button', { name: 'Close' }).tap();
  await expect(question).toBeVisible();
  await question.getByRole('button', { name: 'Ada' }).tap();
  await expect(question).toBeHidden();
  await expect(other.getByRole('heading', { name: 'Ada' })).toBeVisible();
  await otherDevice.close();
});

test("the app on an iPhone's home screen begins with the progress from Safari", async ({ page, browser }) => {
  const account = await copyBackup(page);
  const homeScreen = await browser.newContext({ hasTouch: true, viewport: { width: 390, height: 844 } });
  const app = await homeScreen.newPage();
  // Only Safari's engine has GestureEvent, and standalone is how it marks an app opened from the
  // home screen. Both have to exist before the app starts and looks for them.
  await app.addInitScript(() => Object.assign(window, { GestureEvent: Event }));
  await app.addInitScript(() => Object.assign(navigator, { standalone: true }));
  await app.goto('/');
  // Nothing is opened first: the app has to offer the import by itself.
  await paste(app, account);
  await importButton(app).tap();
  await expect(app.getByRole('heading', { name: 'Ada' })).toBeVisible();
  await expect(app.getByRole('dialog')).toBeHidden();
  await homeScreen.close();
});
