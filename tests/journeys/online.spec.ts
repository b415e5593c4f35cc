import { type Browser, devices, expect, type Page } from '@playwright/test';
import { test } from './journeyTest';
import { choose, enterName, press } from './steps';

async function start(page: Page, name: string, path = '/'): Promise<void> {
  await page.goto(path);
  await enterName(page, name);
}

/** Bo, on a device of his own, follows Ada's invitation. */
async function joinByLink(browser: Browser, baseURL: string | undefined, code: string | null) {
  const context = await browser.newContext({ ...devices['Pixel 7'], locale: 'en-GB', baseURL });
  const page = await context.newPage();
  await start(page, 'Bo', `/m/${code?.trim()}/Ada`);
  await page.getByRole('button', { name: 'Join game' }).tap();
  await expect(page.getByTestId('ONLINE_LOBBY')).toContainText('Ada');
  return { context, page };
}

test('a player signs up, hosts a game, and plays it with a friend who comes by the link', async ({
  page: ada,
  browser,
  baseURL,
}) => {
  await start(ada, 'Ada');
  await ada.getByTestId('HOME_TILE_online').tap();
  await ada.getByTestId('ONLINE_CREATE_LIVE').tap();
  await ada.getByTestId('ONLINE_SIGNUP_SUBMIT').tap();
  await expect(ada.getByTestId('ONLINE_LOBBY')).toBeVisible();
  const code = await ada.getByTestId('ONLINE_INVITE').textContent();

  const { context, page: bo } = await joinByLink(browser, baseURL, code);
  await expect(ada.getByTestId('ONLINE_LOBBY')).toContainText('Bo');
  await ada.getByRole('button', { name: 'Start new round' }).tap();
  for (const page of [ada, bo]) await expect(page.getByRole('timer')).toBeVisible();

  // A friend who leaves in the middle keeps nobody waiting.
  const close = bo.locator('[data-screen=GameOnline]').getByTestId('BUTTON_CLOSE');
  await expect(async () => {
    if (await close.isVisible()) await close.tap({ timeout: 10_000 });
    await expect(bo.getByTestId('HOME_VIEW').or(bo.getByTestId('ONLINE_TAB'))).toBeVisible({ timeout: 1000 });
  }).toPass();
  await expect(ada.locator('[data-screen=GameOnline]')).not.toContainText('Bo');
  await context.close();
});

test('who has played a round is asked once about notices, and a notice leads to its game', async ({
  page: ada,
  context,
  browser,
  baseURL,
}) => {
  await context.grantPermissions(['notifications']);
  // Four answers to choose from.
  await ada.addInitScript(() => localStorage.setItem('GAME_TYPE', '1'));
  await start(ada, 'Ada');
  await ada.getByTestId('HOME_TILE_online').tap();
  await ada.getByTestId('ONLINE_CREATE_ROUNDS').tap();
  await ada.getByTestId('ONLINE_SIGNUP_SUBMIT').tap();
  const code = (await ada.getByTestId('ONLINE_INVITE').textContent())?.trim() ?? '';
  const bo = await joinByLink(browser, baseURL, code);
  await bo.context.close();

  await ada.getByRole('button', { name: 'Create new round' }).tap();
  const end = ada.getByTestId('ONLINE_END_ROUND');
  const answer = ada.getByTestId('OPTIONS_VIEW_BUTTON_CORRECT').getByRole('button');
  await expect(answer).toBeVisible();
  while (!(await end.isVisible())) {
    await choose(ada, 'OPTIONS_VIEW_BUTTON_CORRECT');
    await press(ada, 'BUTTON_NEXT');
    await expect(answer.or(end)).toBeVisible();
  }
  await end.tap();
  const question = ada.getByText('Do you want to get notifications about results and new rounds?');
  await expect(question).toBeVisible();
  await ada.getByRole('button', { name: 'Yes' }).tap();
  await expect(question).toBeHidden();
  expect(await ada.evaluate(() => localStorage.getItem('NOTIFICATIONS_PROMPT_SHOWN'))).toBe('true');

  const notice = {
    id: `game ${code}`,
    title: 'New round',
    message: 'Play!',
    type: 'online_game',
    gameId: code,
  };
  const close = ada.locator('[data-screen=Dashboard]').getByTestId('BUTTON_CLOSE');
  await close.tap();
  await expect(ada.getByTestId('ONLINE_TAB')).toBeVisible();
  expect(await push(ada, notice)).toEqual([`New round: Play!`]);
  await tapNotice(ada);
  await expect(ada.getByTestId('ONLINE_LOBBY')).toContainText('Bo');

  expect(await push(ada, notice)).toEqual([`New round: Play!`]);
  await ada.goto(`/?notification=online_game&gameId=${code}`);
  await expect(ada.getByTestId('ONLINE_LOBBY')).toContainText('Bo');
  expect(await readNotices(ada)).toEqual([]);
});

/** From the service worker, since pages of older browsers can't read all of it. */
const readNotices = (page: Page) =>
  page
    .context()
    .serviceWorkers()[0]
    .evaluate(async () => {
      const { registration } = globalThis as never as Worker;
      return (await registration.getNotifications()).map(({ title, body }) => `${title}: ${body}`);
    });

/** As a tap does it. Only after a real one browsers let the service worker bring its page to the front. */
async function tapNotice(page: Page): Promise<void> {
  const [worker] = page.context().serviceWorkers();
  await worker.evaluate(async () => {
    const { WindowClient, NotificationEvent, registration, dispatchEvent } = globalThis as never as Worker;
    WindowClient.prototype.focus = async () => {};
    const [notification] = await registration.getNotifications();
    const event = new NotificationEvent('notificationclick', { notification });
    dispatchEvent(Object.assign(event, { waitUntil() {} }));
  });
}

/** What a service worker has and a page hasn't. */
interface Worker {
  WindowClient: { prototype: { focus(): Promise<void> } };
  NotificationEvent: new (type: string, options: { notification: Notification }) => Event;
  registration: ServiceWorkerRegistration;
  dispatchEvent(event: Event): void;
}

/** Hands something to the service worker as if a push service had sent it; gives what the device shows then. */
async function push(page: Page, content: object): Promise<string[]> {
  await page.evaluate(() => navigator.serviceWorker.ready);
  const devTools = await page.context().newCDPSession(page);
  const registered = new Promise<string>((resolve) => {
    devTools.on('ServiceWorker.workerRegistrationUpdated', ({ registrations }) => {
      if (registrations[0]) resolve(registrations[0].registrationId);
    });
  });
  await devTools.send('ServiceWorker.enable');
  const registrationId = await registered;
  // Now and then the browser's tools lose one. The same notice shows only once.
  await expect(async () => {
    await devTools.send('ServiceWorker.deliverPushMessage', {
      origin: new URL(page.url()).origin,
      registrationId,
      data: JSON.stringify(content),
    });
    await expect.poll(() => readNotices(page), { timeout: 5000 }).not.toEqual([]);
  }).toPass();
  return readNotices(page);
}
