import type { Browser, Locator } from '@playwright/test';

/** The app takes no touches on what has been there for less time, ms: nobody has read it yet. */
const READING = 350;

/** From now on all taps on elements wait until they can be meant, as those of players do. */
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
