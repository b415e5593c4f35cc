import { expect } from '@playwright/test';
import { callerOf } from '../modules';
import { test } from './moduleTest';
import type * as Ear from './sound.page';

const run = callerOf<typeof Ear>('tests/journeys/sound.page.ts');

test('the first touch starts the music; from then on effects are heard at once', async ({ page }) => {
  await page.goto('/empty');
  await run(page, 'start');
  await run(page, 'play', 'WIN');
  expect(await run(page, 'measureLoudness', 600)).toBe(0);

  await page.touchscreen.tap(50, 50);
  // The music is long, so a busy machine needs some time to decode it.
  await expect.poll(() => run(page, 'measureLoudness', 500)).toBeGreaterThan(0.005);
  await run(page, 'stopMusic');
  await expect.poll(() => run(page, 'measureLoudness', 300)).toBeLessThan(0.001);

  for (const [effect, ms] of [
    ['WIN', 500],
    ['VOCALS_14', 900],
  ] as const) {
    const playAndMeasure = async () => {
      await run(page, 'play', effect);
      return run(page, 'measureLoudness', ms);
    };
    await expect.poll(playAndMeasure).toBeGreaterThan(0.05);
  }
});

test('all sounds can be played, and the music goes round without a seam', async ({ page }) => {
  await page.goto('/empty');
  expect(await run(page, 'findBadFiles')).toEqual([]);
  expect(await run(page, 'measureSeam')).toBeLessThan(0.05);
});
