import { expect } from '@playwright/test';
import { callerOf } from '../modules';
import type * as Archives from './files.page';
import { test } from './moduleTest';

const run = callerOf<typeof Archives>('tests/journeys/files.page.ts');

test('map data that finds no room serves until the app is closed, and is stored once there is room', async ({
  page,
  context,
  modules: origin,
}) => {
  const session = await context.newCDPSession(page);
  await session.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 3_000_000 });
  await page.goto('/empty');
  expect(await run(page, 'install')).toBe('QuotaExceededError');
  expect(await run(page, 'countWrongTiles')).toBe(0);
  await page.reload();
  expect(await run(page, 'isInstalled')).toBe(false);

  await session.send('Storage.overrideQuotaForOrigin', { origin });
  expect(await run(page, 'install')).toBe('done');
  await page.reload();
  expect(await run(page, 'countWrongTiles')).toBe(0);
});
