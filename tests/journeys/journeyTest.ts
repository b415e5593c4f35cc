import { test as base } from '@playwright/test';
import { missingFeatures } from '../../scripts/oldestBrowsers';
import { readBeforeTaps } from '../readBeforeTaps';

/** Deletes the features with these names, such as "Element.checkVisibility" or "Array.fromAsync_static". */
function removeFeatures(names: readonly string[]): void {
  for (const name of names) {
    const path = name.split('.');
    const last = path.pop() ?? '';
    const owner = path.reduce<unknown>((from, key) => Object(from)[key], globalThis);
    const key = last.replace(/^(\w+)_event$/, 'on$1').replace(/_static$/, '');
    // A static feature is removed only from its class: all browsers have the method `response.json()`, but not all have
    // the static `Response.json()`.
    const holders = name.endsWith('_static') ? [owner] : [owner, Object(owner).prototype];
    for (const holder of holders)
      if (holder && Object.hasOwn(holder, key) && key !== 'prototype') Reflect.deleteProperty(holder, key);
  }
}

/**
 * The test function of all journeys. Its pages lack the features that the oldest supported browsers lack, so that a
 * newer one fails here and not on a player's phone. Its taps wait until the app accepts them.
 */
export const test = base.extend<object, { olderBrowser: undefined }>({
  olderBrowser: [
    async ({ browser }, use) => {
      const missing = missingFeatures();
      const newContext = browser.newContext.bind(browser);
      browser.newContext = async (options) => {
        const context = await newContext(options);
        await context.addInitScript(removeFeatures, missing);
        return context;
      };
      await readBeforeTaps(browser);
      await use(undefined);
      browser.newContext = newContext;
    },
    { scope: 'worker', auto: true },
  ],
});
