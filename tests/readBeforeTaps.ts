import type { Browser, Locator } from '@playwright/test';

/** For this time, in ms, the app ignores touches on new elements, as nobody can have read them yet. */
const READING = 350;

/** Makes all taps of a browser's tests wait until the app accepts them. */
export async function readBeforeTaps(browser: Browser): Promise<void> {
  const page = await browser.newPage();
  const locators: Locator = Object.getPrototypeOf(page.locator('html'));
  await page.close();
  const { tap } = locators;
  locators.tap = async function (options) {
    await tap.call(this, { ...options, trial: true });
    await new Promise((resolve) => setTimeout(resolve, READING));
    await tap.call(this, options);
  };
}
