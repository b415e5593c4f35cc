import type { Browser, Locator } from '@playwright/test';

/**
 * The app ignores touches on what has appeared by itself for 300 ms, as nobody can have read it yet. A busy machine may
 * draw it a little later than tests see it. In ms.
 */
const READING = 500;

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
