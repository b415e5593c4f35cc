import { type AddressInfo, createServer } from 'node:net';
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import type { Reminder } from '../../shared/records/reminders';
import { startBackend, until } from './backend';
import { startPushService } from './pushService';

// Reminders on their whole way, with a push service on this machine.

let backend: Awaited<ReturnType<typeof startBackend>>;
const pushService = startPushService();
const { gone, subscriptionOf } = pushService;

beforeAll(async () => {
  backend = await startBackend({ REMINDER_PACE: '50' });
});
afterAll(async () => {
  pushService.stop();
  await backend.stop();
});

const reminder = (id: string, time: number, message = id, repeatDaily = false): Reminder => ({
  ...{ id, message, repeatDaily, time },
  title: 'Daily review ready',
  type: 'repetition',
});
const received = (path: string) => pushService.received(path).map(({ message }) => message);

/** Sends three reminders to a device, which all fail. Gives on how many days that has happened, until it is forgotten. */
async function remindInVain(path: string) {
  const subscription = subscriptionOf(path);
  await backend.device().call('setReminders', {
    subscription,
    reminders: [1, 2, 3].map((id) => reminder(`${id}`, Date.now() - 1000)),
  });
  const { failures } = await until(async () => {
    const [row = { late: 3 }] = await backend.database.query<{ failures?: number; late: number }>(
      `select failures, (select count(*)::int from reminders r where r.endpoint = s.endpoint and late) as late
        from push_subscriptions s where endpoint = $1`,
      [subscription.endpoint],
    );
    // All three have failed once all are to be sent again, or the device is forgotten.
    return row.late === 3 && row;
  });
  return failures;
}

test('a reminder arrives once, as it was last scheduled; what was cancelled does not', async () => {
  const device = backend.device();
  const subscription = subscriptionOf('/phone');
  const tomorrow = Date.now() + 86_400_000;
  await device.call('setReminders', {
    subscription,
    reminders: [reminder('day', tomorrow, 'old'), reminder('cancelled', tomorrow)],
  });
  const reminders = [reminder('day', tomorrow, '3 reviews due'), reminder('late', 2 * tomorrow)];
  await device.call('setReminders', { subscription, reminders });
  // Makes the reminders due.
  await backend.database.query(`update reminders set time = time - interval '1 day'`);
  await until(() => received('/phone').length > 0);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(received('/phone')).toEqual(['3 reviews due']);
  expect(pushService.received('/phone')[0]).toMatchObject({
    id: 'day',
    title: 'Daily review ready',
    type: 'repetition',
  });
});

test('a daily one comes again the next day; a device that is gone is forgotten', async () => {
  const device = backend.device();
  const time = Date.now() - 1000;
  const subscription = subscriptionOf('/tablet');
  await device.call('setReminders', { subscription, reminders: [reminder('daily', time, 'play', true)] });
  await until(() => received('/tablet').length > 0);
  const [{ next }] = await backend.database.query<{ next: number }>(
    'select extract(epoch from time)::float8 as next from reminders where endpoint = $1',
    [subscription.endpoint],
  );
  expect(next).toBeCloseTo(time / 1000 + 86_400, 0);

  gone.add('/tablet');
  await device.call('setReminders', { subscription, reminders: [reminder('last', time)] });
  await until(async () => {
    const rows = await backend.database.query('select 1 from push_subscriptions where endpoint = $1', [
      subscription.endpoint,
    ]);
    return rows.length === 0;
  });
});

test('after a time in which the server was down only what is still true arrives', async () => {
  const HOUR = 3_600_000;
  const subscription = subscriptionOf('/after');
  const past = (id: string, hours: number, daily?: boolean) =>
    reminder(id, Date.now() - hours * HOUR, id, daily);
  await backend.device().call('setReminders', {
    subscription,
    reminders: [past('old', 50), past('yesterday', 26), past('daily', 56, true), past('today', 2)],
  });
  await until(() => received('/after').includes('today'));
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(received('/after')).toEqual(['today']);
  const rows = await backend.database.query('select id from reminders where endpoint = $1 and time > now()', [
    subscription.endpoint,
  ]);
  expect(rows).toEqual([{ id: 'daily' }]);
});

test('a push service that never answers holds up no other', async () => {
  const { database } = backend;
  const silent = createServer((socket) => socket.on('error', () => {})).listen(0);
  onTestFinished(() => void silent.close());
  const { port } = silent.address() as AddressInfo;
  const { keys, endpoint } = subscriptionOf('/watch');
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await database.query(
    `with made_up as (
        insert into push_subscriptions (endpoint, keys)
          select 'http://127.0.0.1:' || $1::text || '/' || n, $2::jsonb from generate_series(1, 1500) n returning endpoint)
      insert into reminders select endpoint, 'a', now() - interval '1 hour', false, 'a', 'a', 'a' from made_up`,
    [port, JSON.stringify(keys)],
  );
  await backend.device().call('setReminders', {
    subscription: { endpoint, keys },
    reminders: [reminder('behind them', Date.now() - 1000)],
  });
  await until(() => received('/watch').length > 0);
});

test.each([
  ['is out of order', '/broken'],
  ['refuses its notices', '/refused'],
])('a device is forgotten only when its push service %s for days', async (_, path) => {
  pushService.refusing.add('/refused');
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  for (let day = 1; day <= 3; day++) {
    expect(await remindInVain(path)).toBe(day < 3 ? day : undefined);
    await backend.database.query(`update push_subscriptions set failed = failed - 1`);
  }
});

test('what a push service out of order has missed is sent again later', async () => {
  const { database } = backend;
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { keys, endpoint } = subscriptionOf('/broken');
  await database.query(
    `with devices as (
        insert into push_subscriptions (endpoint, keys)
          select $1::text || n, $2::jsonb from generate_series(1, 600) n returning endpoint)
      insert into reminders select endpoint, 'day', now(), true, 'a', 'a', 'a' from devices`,
    [endpoint, JSON.stringify(keys)],
  );
  const count = async (condition: string) =>
    (await database.query(`select 1 from reminders where endpoint like '%/broken%' and ${condition}`)).length;
  await until(async () => (await count('not late and time <= now()')) === 0);
  // The first ones have shown that the service is out of order.
  await until(async () => (await count(`late and time < now() + interval '1 hour'`)) > 200);
  expect(await count(`not late and time > now() + interval '20 hours'`)).toBe(600);
});
