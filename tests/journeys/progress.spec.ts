import { expect } from '@playwright/test';
import { callerOf } from '../modules';
import { test } from './moduleTest';
import type * as Progress from './progress.page';

const run = callerOf<typeof Progress>('tests/journeys/progress.page.ts');

test('a level learnt just before the page closes is learnt at the next start, also offline', async ({
  context,
}) => {
  const page = await context.newPage();
  await page.goto('/empty');
  const titles = await run(page, 'open');
  expect(titles.length).toBeGreaterThanOrEqual(5);
  for (const title of titles) await run(page, 'answerRight', title);
  await page.close();

  const next = await context.newPage();
  await next.goto('/empty');
  await next.route(/StaticData|staticdataversion/, (route) => route.abort());
  await run(next, 'open');
  expect(await run(next, 'countAnswered')).toBe(titles.length);
  expect(await run(next, 'getLevel')).toBe(2);
});
