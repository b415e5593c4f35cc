import { expect, type Page } from '@playwright/test';
import { callerOf } from '../modules';
import type * as Answers from './database.page';
import { test } from './moduleTest';

const run = callerOf<typeof Answers>('tests/journeys/database.page.ts');

async function openPage(page: Page): Promise<Page> {
  await page.goto('/empty');
  return page;
}

test('answers survive whatever happens to the page right after them', async ({ context }) => {
  // As in the app, whose first start stores something long before the first answer.
  const first = await openPage(await context.newPage());
  await run(first, 'open');
  await run(first, 'answer', 0, 1);
  await run(first, 'flush');
  await first.close();
  let answers = 1;
  const ends: Record<string, (page: Page) => Promise<unknown>> = {
    left: (page) => run(page, 'answerAndLeave', answers, answers + 20).catch(() => {}),
    closed: async (page) => {
      await run(page, 'answer', answers, answers + 20);
      await page.close();
    },
    crashed: async (page) => {
      await run(page, 'answer', answers, answers + 20);
      const session = await context.newCDPSession(page);
      session.send('Page.crash').catch(() => {});
      await page.waitForEvent('crash');
    },
  };
  for (const [name, end] of Object.entries(ends)) {
    const page = await openPage(await context.newPage());
    expect(await run(page, 'open')).toBe('open');
    await end(page);
    answers += 20;
    const next = await openPage(await context.newPage());
    await expect.poll(() => run(next, 'open')).toBe('open');
    expect(await run(next, 'count'), name).toBe(answers);
    await next.close();
  }
});

test('only one window writes, and another one can take over', async ({ context }) => {
  const [first, second, third] = [
    await openPage(await context.newPage()),
    await openPage(await context.newPage()),
    await openPage(await context.newPage()),
  ];
  await run(first, 'open');
  await run(first, 'answer', 0, 20);
  expect(await run(second, 'open')).toBe('openElsewhere');

  expect(await run(second, 'open', true)).toBe('open');
  expect(await run(second, 'count')).toBe(20);
  expect(await run(first, 'getReports')).toEqual(['lost']);
  await run(first, 'answer', 20, 40);
  await run(second, 'answer', 40, 50);

  // A window that doesn't react loses the database even though it hasn't agreed.
  await run(second, 'freeze', 4000);
  expect(await run(third, 'open', true)).toBe('open');
  expect(await run(third, 'count')).toBe(30);
  expect(await run(second, 'getReports')).toEqual(['lost']);
});

test('a full disk delays saving until there is room', async ({ page, context, modules: origin }) => {
  const session = await context.newCDPSession(page);
  await session.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 500_000 });
  await openPage(page);
  await run(page, 'open');
  await run(page, 'answer', 0, 20);
  await run(page, 'answer', 20, 40, 50_000);
  await expect.poll(() => run(page, 'getReports')).toEqual(['QuotaExceededError']);
  await session.send('Storage.overrideQuotaForOrigin', { origin });
  await run(page, 'flush');
  await page.close();

  const next = await openPage(await context.newPage());
  await expect.poll(() => run(next, 'open')).toBe('open');
  expect(await run(next, 'count')).toBe(40);
});
