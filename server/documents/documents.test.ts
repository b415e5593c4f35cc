import { afterAll, beforeAll, expect, test } from 'vitest';
import { type UserDocument, userPath } from '../../shared/records/accounts';
import { field, serverTime } from '../../shared/rules/changes';
import { PASSWORD, signUp, startBackend, until } from '../testing/backend';

let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  backend = await startBackend();
}, 60_000);
afterAll(() => backend.stop());

test('a change shows on its own device at once and on the other one soon', async () => {
  const phone = backend.device();
  const uid = await signUp(phone, 'Ada');
  const tablet = backend.device();
  await tablet.auth.signIn(phone.auth.currentUser?.email ?? '', PASSWORD);

  const seen: Record<string, UserDocument | null> = {};
  const stops = [phone, tablet].map((device, at) =>
    device.documents.listen(userPath(uid), (data) => {
      seen[at] = data;
    }),
  );
  await until(() => seen[0] && seen[1]);
  expect(seen[1]).toMatchObject({ username: 'Ada', displayName: 'Ada' });

  const token = { token: 'a.b', os: 'web', bundleId: 'orbisle', production: true };
  const stored = phone.documents.update(userPath(uid), {
    displayName: 'Ada L.',
    lastActive: serverTime,
    [field('pushTokens', token.token)]: token,
  });
  expect(seen[0]).toMatchObject({ displayName: 'Ada L.', pushTokens: { 'a.b': token } });
  expect(seen[1]?.displayName).toBe('Ada');
  await stored;
  await until(() => seen[1]?.displayName === 'Ada L.');
  await until(() => seen[0]?.lastActive?.seconds === seen[1]?.lastActive?.seconds);
  expect(seen[0]).toEqual(seen[1]);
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
