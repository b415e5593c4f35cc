import { readFileSync } from 'node:fs';
import { expect } from '@playwright/test';
import { callerOf } from '../modules';
import type * as MapPage from '../taps/map.page';
import type { KnownView } from '../taps/random';
import { test } from './moduleTest';

// The taps were chosen for a window of exactly this size, which a mobile page would scale.
test.use({ isMobile: false });

const run = callerOf<typeof MapPage>('tests/taps/map.page.ts');
const views: KnownView[] = JSON.parse(readFileSync(new URL('taps.json', import.meta.url), 'utf8'));

test('a tap names the area that the player means', async ({ page }) => {
  let category = '';
  for (const view of views) {
    if (view.category !== category) {
      category = view.category;
      await page.goto('/empty');
      await run(page, 'open', category);
    }
    await run(page, 'look', view.box);
    for (const { point, answer } of view.taps) {
      await page.mouse.click(...point);
      expect(await run(page, 'nextAnswer'), `${category} ${point}`).toEqual(answer);
    }
  }
});
