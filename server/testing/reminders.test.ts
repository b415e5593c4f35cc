import { createDecipheriv, createECDH, hkdfSync } from 'node:crypto';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Reminder } from '../../shared/records/reminders';
import { startBackend, until } from './backend';

// The whole way of a reminder: a push service on this machine that a browser would listen to.

let backend: Awaited<ReturnType<typeof startBackend>>;
let pushService: Server;
const arrived: { path: string; notice: Reminder }[] = [];
const gone = new Set<string>();

/** The browser's keys for what is sent to it. */
const browser = createECDH('prime256v1');
browser.generateKeys();
const auth = Buffer.from('0123456789abcdef');

/** Opens a message as browsers do: aes128gcm, RFC 8291. */
function decrypt(body: Buffer): Reminder {
  const salt = body.subarray(0, 16);
  const size = body[20];
  const sender = body.subarray(21, 21 + size);
  const info = Buffer.concat([Buffer.from('WebPush: info\0'), browser.getPublicKey(), sender]);
  const secret = hkdfSync('sha256', browser.computeSecret(sender), auth, info, 32);
  const derive = (name: string, length: number) =>
    Buffer.from(hkdfSync('sha256', Buffer.from(secret), salt, `Content-Encoding: ${name}\0`, length));
  const decipher = createDecipheriv('aes-128-gcm', derive('aes128gcm', 16), derive('nonce', 12));
  const content = body.subarray(21 + size);
  decipher.setAuthTag(content.subarray(-16));
  const text = Buffer.concat([decipher.update(content.subarray(0, -16)), decipher.final()]);
  return JSON.parse(text.subarray(0, text.lastIndexOf(2)).toString());
}

beforeAll(async () => {
  backend = await startBackend({ REMINDER_PACE: '50' });
  pushService = createServer((request, response) => {
    const parts: Buffer[] = [];
    request.on('data', (part) => parts.push(part));
    request.on('end', () => {
      const path = request.url ?? '';
      if (gone.has(path)) response.statusCode = 410;
      else arrived.push({ path, notice: decrypt(Buffer.concat(parts)) });
      response.end();
    });
  }).listen(0);
});
afterAll(async () => {
  pushService.close();
  await backend.stop();
});

const subscriptionOf = (path: string) => ({
  endpoint: `http://localhost:${(pushService.address() as AddressInfo).port}${path}`,
  keys: { p256dh: browser.getPublicKey('base64url'), auth: auth.toString('base64url') },
});
const reminder = (id: string, time: number, message = id, repeatDaily = false): Reminder => ({
  ...{ id, message, repeatDaily, time },
  title: 'Daily review ready',
  type: 'repetition',
});
const heard = (path: string) =>
  arrived.filter((each) => each.path === path).map(({ notice }) => notice.message);

test('a reminder arrives once, as it was last scheduled; what was cancelled does not', async () => {
  const device = backend.device();
  const subscription = subscriptionOf('/phone');
  const soon = Date.now() + 1500;
  const late = Date.now() + 3_600_000;
  await device.call('setReminders', {
    subscription,
    reminders: [reminder('day', soon, 'old'), reminder('cancelled', soon), reminder('late', late)],
  });
  await device.call('setReminders', {
    subscription,
    reminders: [reminder('day', soon, '3 reviews due'), reminder('late', late)],
  });
  await until(() => heard('/phone').length > 0);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(heard('/phone')).toEqual(['3 reviews due']);
  expect(arrived[0].notice).toMatchObject({ id: 'day', title: 'Daily review ready', type: 'repetition' });
});

test('a daily one comes again the next day; a device that is gone is forgotten', async () => {
  const device = backend.device();
  const time = Date.now() - 1000;
  const subscription = subscriptionOf('/tablet');
  await device.call('setReminders', { subscription, reminders: [reminder('daily', time, 'play', true)] });
  await until(() => heard('/tablet').length > 0);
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
