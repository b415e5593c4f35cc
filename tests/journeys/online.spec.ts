import { type Browser, devices, expect, type Page } from '@playwright/test';
import { test } from './journeyTest';
import { choose, enterName, press } from './steps';

async function start(page: Page, name: string, path = '/'): Promise<void> {
  await page.goto(path);
  await enterName(page, name);
}

/** "Bo" alone would also be found in the names of places, such as Bolivia. */
const BO = 'Bo Xu';

/** Opens Ada's invitation on Bo's device. */
async function joinByLink(browser: Browser, baseURL: string | undefined, code: string | null) {
  const context = await browser.newContext({ ...devices['Pixel 7'], locale: 'en-GB', baseURL });
  const page = await context.newPage();
  await start(page, BO, `/m/${code?.trim()}/Ada`);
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
  await expect(ada.getByTestId('ONLINE_LOBBY')).toContainText(BO);
  await ada.getByRole('button', { name: 'Start new round' }).tap();
  for (const page of [ada, bo]) await expect(page.getByRole('timer')).toBeVisible();

  // The game must go on when a friend leaves in the middle.
  const close = bo.locator('[data-screen=GameOnline]').getByTestId('BUTTON_CLOSE');
  await expect(async () => {
    if (await close.isVisible()) await close.tap({ timeout: 10_000 });
    await expect(bo.getByTestId('HOME_VIEW').or(bo.getByTestId('ONLINE_TAB'))).toBeVisible({ timeout: 1000 });
  }).toPass();
  await expect(ada.locator('[data-screen=GameOnline]')).not.toContainText(BO);
  await context.close();
});

test('who has played a round is asked about notices, and a notice leads to its game', async ({
  page: ada,
  context,
  browser,
  baseURL,
}) => {
  await context.grantPermissions(['notifications']);
  // Makes the questions offer four answers.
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
  await expect(ada.getByTestId('ONLINE_LOBBY')).toContainText(BO);

  expect(await push(ada, notice)).toEqual([`New round: Play!`]);
  await ada.goto(`/?notification=online_game&gameId=${code}`);
  await expect(ada.getByTestId('ONLINE_LOBBY')).toContainText(BO);
  expect(await readNotices(ada)).toEqual([]);
});

/** Reads them through the service worker, since pages of older browsers can't read all properties. */
const readNotices = (page: Page) =>
  page
    .context()
    .serviceWorkers()[0]
    .evaluate(async () => {
      const { registration } = globalThis as never as Worker;
      return (await registration.getNotifications()).map(({ title, body }) => `${title}: ${body}`);
    });

/** Does what a tap does, except for bringing the page to the front, which browsers allow only after a real one. */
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

/** Properties that only a service worker has. */
interface Worker {
  WindowClient: { prototype: { focus(): Promise<void> } };
  NotificationEvent: new (type: string, options: { notification: Notification }) => Event;
  registration: ServiceWorkerRegistration;
  dispatchEvent(event: Event): void;
}

/**
 * Sends something to the service worker as a push service would, and returns the notices that the device shows then.
 */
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
  // The browser's tools sometimes lose a push. Repeating it is safe, as the same notice is shown only once.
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
