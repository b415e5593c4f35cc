import { afterAll, beforeAll, expect, test } from 'vitest';
import WebSocket from 'ws';
import { type UserDocument, userPath } from '../../shared/records/accounts';
import { field, serverTime } from '../../shared/rules/changes';
import { CallError } from '../errors';
import { PASSWORD, signUp, startBackend, until } from '../testing/backend';

let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

test('a change shows on its own device at once and on the other one soon', async () => {
  const phone = backend.device();
  const uid = await signUp(phone, 'Eve');
  const tablet = backend.device();
  await tablet.auth.signIn(phone.auth.currentUser?.email ?? '', PASSWORD);

  const seen: Record<string, UserDocument | null> = {};
  const stops = [phone, tablet].map((device, at) =>
    device.documents.listen(userPath(uid), (data) => {
      seen[at] = data;
    }),
  );
  await until(() => seen[0] && seen[1]);
  expect(seen[1]).toMatchObject({ username: 'Eve', displayName: 'Eve' });

  const token = { token: 'a.b', os: 'web', bundleId: 'orbisle', production: true };
  const stored = phone.documents.update(userPath(uid), {
    displayName: 'Eve L.',
    lastActive: serverTime,
    [field('pushTokens', token.token)]: token,
  });
  expect(seen[0]).toMatchObject({ displayName: 'Eve L.', pushTokens: { 'a.b': token } });
  expect(seen[1]?.displayName).toBe('Eve');
  await stored;
  await until(() => seen[1]?.displayName === 'Eve L.');
  // The phone shows an estimated time until the server confirms the change.
  await expect.poll(() => seen[0]).toEqual(seen[1]);
  for (const stop of stops) stop();
});

test('a refused change is taken back', async () => {
  const phone = backend.device();
  const uid = await signUp(phone, 'Bob');
  const names: (string | undefined)[] = [];
  const stop = phone.documents.listen(userPath(uid), (data) => names.push(data?.username));
  await until(() => names.length === 1);
  await expect(phone.documents.update(userPath(uid), { username: 'King' })).rejects.toMatchObject({
    code: 'permission-denied',
  });
  expect(names).toEqual(['Bob', 'King', 'Bob']);
  stop();
});

test('nobody gets at what belongs to somebody else, or to the server', async () => {
  const [ada, bo] = [backend.device(), backend.device()];
  const uid = await signUp(ada, 'Ada');
  const own = await signUp(bo, 'Bo');
  const code = (failing: Promise<unknown>) =>
    failing.then(
      () => 'done',
      (error) => error.code,
    );
  const listening = new Promise((resolve) =>
    bo.documents.listen(userPath(uid), resolve, (error) => resolve(error.code)),
  );
  // Otherwise the device would go on showing its own changes there.
  expect(await listening).toBe('permission-denied');
  const { documents } = bo;
  const user = { username: 'Bo', displayName: 'Bo' };
  const token = { token: 'x', os: 'web', bundleId: 'orbisle', production: true };

  const tries: [what: string, Promise<unknown>, expected: string][] = [
    ['reads it', documents.get(userPath(uid)), 'permission-denied'],
    ['lists all', documents.query('Users', {}), 'permission-denied'],
    ['changes it', documents.update(userPath(uid), { displayName: 'X' }), 'permission-denied'],
    ['replaces it', documents.set(userPath(uid), user), 'permission-denied'],
    ['deletes it', documents.write((batch) => batch.delete(userPath(uid))), 'permission-denied'],
    [
      'renames themselves past the server',
      documents.update(userPath(own), { username: 'Ada' }),
      'permission-denied',
    ],
    ['enters a game alone', documents.update(userPath(own), { 'games.ABCDE': true }), 'permission-denied'],
    ['takes a rude name', documents.update(userPath(own), { displayName: 'Arschloch' }), 'invalid-argument'],
    ['deletes their own', documents.write((batch) => batch.delete(userPath(own))), 'permission-denied'],
    ['makes one up', documents.set(userPath('new'), user), 'permission-denied'],
    [
      'changes two, one of them',
      documents.write((batch) =>
        batch.update(userPath(own), { displayName: 'B' }).update(userPath(uid), { displayName: 'X' }),
      ),
      'permission-denied',
    ],
    [
      'writes a number for a name',
      documents.update(userPath(own), { displayName: 7 as unknown as string }),
      'invalid-argument',
    ],
    [
      'writes without end',
      documents.update(userPath(own), { displayName: 'x'.repeat(201) }),
      'invalid-argument',
    ],
    [
      'collects tokens without end',
      documents.update(userPath(own), {
        pushTokens: Object.fromEntries(Array.from({ length: 51 }, (_, at) => [at, token])),
      }),
      'invalid-argument',
    ],
    ['writes elsewhere', documents.set('Accounts/x', user), 'invalid-argument'],
    ['climbs about', documents.get('Users/../accounts'), 'invalid-argument'],
    ['updates nothing', documents.update(userPath('missing'), { displayName: 'X' }), 'permission-denied'],
  ];
  expect(await Promise.all(tries.map(async ([what, attempt]) => [what, await code(attempt)]))).toEqual(
    tries.map(([what, , expected]) => [what, expected]),
  );
  expect(await ada.documents.get(userPath(uid))).toMatchObject({ displayName: 'Ada' });
  expect(await documents.get(userPath(own))).toMatchObject({ username: 'Bo', displayName: 'Bo' });
});

test('what the server changes at the same moment is stored together, and nothing impossible spoils it', async () => {
  const { documents } = backend;
  const path = userPath(await signUp(backend.device(), 'Fay'));
  const enter = (code: string, more: object = {}, refusal?: Error) =>
    documents
      .together(path, async ({ get, update }) => {
        const user = await get(path);
        await update(path, { [field('games', code)]: true, ...more });
        if (refusal) throw refusal;
        return Object.keys(user?.games ?? {});
      })
      .catch((error) => error.message);
  let versions = 0;
  const stop = documents.watch(path, () => versions++);
  await until(() => versions);

  const full = new CallError('resource-exhausted', 'full');
  expect(await Promise.all([enter('A'), enter('B', {}, full), enter('C')])).toEqual([[], 'full', ['A']]);
  expect(versions).toBe(2);
  // Only the check of the whole record finds this one.
  expect(await Promise.all([enter('D'), enter('E', { displayName: 7 }), enter('F')])).toEqual([
    ['A', 'C'],
    expect.stringContaining('displayName'),
    ['A', 'C', 'D'],
  ]);
  const user = await documents.get(path);
  expect(user).toMatchObject({ displayName: 'Fay', games: { A: true, C: true, D: true, F: true } });
  expect(Object.keys(user?.games ?? {})).toHaveLength(4);
  stop();
});

test.each([
  ['no JSON', 'hello'],
  ['an unknown message', '{"drop":"tables"}'],
  ['a write before anything else', '{"write":"1","changes":[{"path":"Users/x","delete":true}]}'],
])('a line that begins with %s ends', async (_, message) => {
  const socket = new WebSocket(`${backend.address.replace('http', 'ws')}/socket`);
  const closed = new Promise((resolve) => socket.once('close', resolve));
  socket.once('open', () => socket.send(message));
  expect(await closed).toBe(1008);
});
