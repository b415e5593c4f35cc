import { userPath } from '@shared/records/accounts';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { startBackend, until } from '../../server/testing/backend';
import { openApp } from './app';

let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());
afterEach(() => vi.unstubAllGlobals());

/** Simulates a browser that can receive push messages. */
function stubBrowser() {
  let address: string | null = null;
  let made = 0;
  const toSubscription = () =>
    address && {
      toJSON: () => ({ endpoint: address, keys: { p256dh: 'key', auth: 'secret' } }),
      unsubscribe: async () => {
        address = null;
      },
    };
  const pushManager = {
    getSubscription: async () => toSubscription(),
    subscribe: async () => {
      address = `https://push.example.org/${++made}`;
      return toSubscription();
    },
  };
  vi.stubGlobal('Notification', { permission: 'granted' });
  vi.stubGlobal('navigator', { serviceWorker: { getRegistration: async () => ({ pushManager }) } });
  return { getAddress: () => address };
}

test('a device is known to the account that wants notices, and gets a new address when it signs out', async () => {
  const browser = stubBrowser();
  const app = await openApp('Ada', backend.address);
  const { NotificationsManager } = await import('@/services/NotificationsManager');
  await NotificationsManager.initialize();
  const readTokens = async () => {
    const query = `select data -> 'pushTokens' as tokens from documents where path = $1`;
    const [row] = await backend.database.query<{ tokens?: object }>(query, [userPath(app.uid)]);
    return Object.keys(row?.tokens ?? {});
  };
  expect(browser.getAddress()).toBeNull();

  expect(await app.OnlineManager.setNotificationsEnabled(true)).toBe(true);
  await until(async () => (await readTokens()).length === 1);
  const [row] = await backend.database.query('select endpoint from push_subscriptions where token = $1', [
    (await readTokens())[0],
  ]);
  expect(row).toEqual({ endpoint: browser.getAddress() });

  await app.OnlineManager.setNotificationsEnabled(false);
  await until(async () => (await readTokens()).length === 0);
  expect(browser.getAddress()).not.toBeNull();

  await app.OnlineManager.setNotificationsEnabled(true);
  await until(async () => (await readTokens()).length === 1);
  // Another profile of this device is chosen.
  const { User } = await import('@/data/userdata/User');
  const own = User.getCurrentId();
  await app.FirebaseManager.switchToProfile(User.createUser('bo', 'Bo')?.uuid ?? '');
  await until(() => browser.getAddress() === null);
  await until(async () => (await readTokens()).length === 0);

  await app.FirebaseManager.switchToProfile(own);
  await until(async () => (await readTokens()).length === 1);
  await app.FirebaseManager.signOut();
  await until(() => browser.getAddress() === null);
  await until(async () => (await readTokens()).length === 0);
});
