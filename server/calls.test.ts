import { inspect } from 'node:util';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { userPath } from '../shared/records/accounts';
import { toFailure } from './errors';
import { signUp, startBackend } from './testing/backend';
import { testServer } from './testing/database';

let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

const reminder = { id: 'a', title: 'a', message: 'a', type: 'a', repeatDaily: false };
const subscription = { endpoint: 'https://push.example.org/1', keys: { p256dh: 'a', auth: 'b' } };

test.each<[what: string, name: string, body: string, token: string | null, code: string]>([
  ['no JSON', 'pushKey', '{', null, 'invalid-argument'],
  ['a token of nobody', 'deleteAccount', '{}', 'x', 'unauthenticated'],
  ['no token', 'deleteAccount', '{}', null, 'unauthenticated'],
  [
    'a method that every object has',
    'onlineAPICallable',
    '{"method":"constructor","params":{},"language":"en","appVersion":"1"}',
    null,
    'unimplemented',
  ],
  [
    'a time beyond all calendars',
    'setReminders',
    JSON.stringify({ subscription, reminders: [{ ...reminder, time: 1e300 }] }),
    null,
    'invalid-argument',
  ],
])('%s is refused', async (_, name, body, token, code) => {
  const response = await fetch(`${backend.address}/${name}`, {
    method: 'POST',
    headers: token ? { Authorization: `Bearer ${token}` } : {},
    body,
  });
  expect(await response.json()).toMatchObject({ code });
  expect(response.status).toBeLessThan(502);
});

test('the same reminder twice is one', async () => {
  const twice = [reminder, reminder].map((each) => ({ ...each, time: Date.now() + 86_400_000 }));
  await backend.device().call('setReminders', { subscription, reminders: twice });
  expect(await backend.database.query('select 1 from reminders')).toHaveLength(1);
});

test('a name may end in half an emoji, where a field was full', async () => {
  const device = backend.device();
  const uid = await signUp(device, `Ada ${'🌍'.slice(0, 1)}`);
  await device.documents.update(userPath(uid), { displayName: `A\\u0000 🌍${'🌍'.slice(0, 1)}\0` });
  expect(await device.documents.get(userPath(uid))).toMatchObject({
    username: 'Ada',
    displayName: 'A\\u0000 🌍',
  });
  expect(await device.call('check_username', { username: 'Ada \uFFFD' })).toEqual({ available: true });
});

test('the log of a failure holds no values of players', async () => {
  const error = await backend.database
    .query('select * from nowhere where key = $1', ['secret'])
    .catch((e) => e);
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(toFailure(error)).toEqual({ code: 'internal', message: 'error_generic' });
  expect(inspect(log.mock.calls)).toContain('nowhere');
  expect(inspect(log.mock.calls)).not.toContain('secret');
  log.mockRestore();
});

test.each([
  ['text', `["${'x'.repeat(1_000_000)}"]`],
  ['values', `[${'{},'.repeat(20_000)}1]`],
])('more %s than any call needs is refused', async (_, body) => {
  // Uses a connection of its own, because the server closes it.
  const address = backend.address.replace('localhost', '127.0.0.1');
  const response = await fetch(`${address}/pushKey`, { method: 'POST', body });
  expect(await response.json()).toEqual({ code: 'invalid-argument', message: 'The request is too long.' });
});

// A database server has many connections, and each would need this setting.
test.skipIf(testServer)('the health tells when nothing can be stored', async () => {
  const ask = async () => (await fetch(`${backend.address}/health`)).text();
  const readOnly = (isOn: boolean) => backend.database.query(`set default_transaction_read_only = ${isOn}`);
  expect(await ask()).toMatch(/^ok\n/);
  await readOnly(true);
  expect(await ask()).toMatch(/^Nothing can be stored/);
  await readOnly(false);
  expect(await ask()).toMatch(/^ok\n/);
});

test('a web server in front closes its idle connections before we do', async () => {
  const { headers } = await fetch(`${backend.address}/health`);
  const [, seconds] = headers.get('Keep-Alive')?.match(/timeout=(\d+)/) ?? [];
  expect(Number(seconds)).toBeGreaterThan(600);
});
