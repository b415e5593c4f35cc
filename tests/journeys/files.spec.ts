import { expect, test } from '@playwright/test';
import { callerOf, serveModules } from '../modules';
import type * as Archives from './files.page';

const run = callerOf<typeof Archives>('tests/journeys/files.page.ts');

test('map data that finds no room leaves nothing, and all of it once there is room', async ({
  page,
  context,
}) => {
  const server = await serveModules();
  const session = await context.newCDPSession(page);
  const origin = new URL(server.address).origin;
  await session.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 3_000_000 });
  await page.goto(server.address);
  expect(await run(page, 'install')).toBe('QuotaExceededError');
  expect(await run(page, 'isInstalled')).toBe(false);

  await session.send('Storage.overrideQuotaForOrigin', { origin });
  expect(await run(page, 'install')).toBe('done');
  expect(await run(page, 'countWrongTiles')).toBe(0);
  await server.close();
});
