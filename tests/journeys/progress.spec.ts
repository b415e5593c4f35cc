import { expect, test } from '@playwright/test';
import { callerOf, serveModules } from '../modules';
import type * as Progress from './progress.page';

let server: Awaited<ReturnType<typeof serveModules>>;

test.beforeAll(async () => {
  server = await serveModules();
});
test.afterAll(() => server.close());

const run = callerOf<typeof Progress>('tests/journeys/progress.page.ts');

test('a level learnt just before the page closes is learnt at the next start, also offline', async ({
  context,
}) => {
  const page = await context.newPage();
  await page.goto(server.address);
  const titles = await run(page, 'open');
  expect(titles.length).toBeGreaterThanOrEqual(5);
  for (const title of titles) await run(page, 'answerRight', title);
  await page.close();

  const next = await context.newPage();
  await next.goto(server.address);
  await next.route(/StaticData|staticdataversion/, (route) => route.abort());
  await run(next, 'open');
  expect(await run(next, 'countAnswered')).toBe(titles.length);
  expect(await run(next, 'getLevel')).toBe(2);
});
