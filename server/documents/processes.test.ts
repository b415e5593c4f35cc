import pg from 'pg';
import { expect, test, vi } from 'vitest';
import { userPath } from '../../shared/records/accounts';
import { field } from '../../shared/rules/changes';
import { PASSWORD, signUp, startBackend, until } from '../testing/backend';
import { testServer } from '../testing/database';

test.skipIf(!testServer)('two processes on one database serve as one', async () => {
  const first = await startBackend();
  const second = await startBackend({ DATABASE_URL: first.databaseUrl ?? '' });
  const phone = first.device();
  const uid = await signUp(phone, 'Ada');
  const tablet = second.device();
  await tablet.auth.signIn(phone.auth.currentUser?.email ?? '', PASSWORD);
  const names: (string | undefined)[] = [];
  const stop = tablet.documents.listen(userPath(uid), (user) => names.push(user?.displayName));
  await until(() => names.length === 1);
  // Each process knows which players are connected to the other one.
  await expect.poll(() => first.presence.findAbsent([uid, 'nobody'])).toEqual(['nobody']);

  // A small change is sent with the notice; after a large one the other process reads the document again.
  await phone.documents.update(userPath(uid), { displayName: 'Ada L.' });
  await until(() => names.at(-1) === 'Ada L.');
  const tokens = Array.from({ length: 40 }, (_, at) => {
    const token = `${at}`.padEnd(300, 'x');
    return [token, { token, os: 'web', bundleId: 'orbisle', production: true }];
  });
  await phone.documents.update(userPath(uid), {
    displayName: 'Lovelace',
    pushTokens: Object.fromEntries(tokens),
  });
  await until(() => names.at(-1) === 'Lovelace');

  // Both processes write at the same time, and no change gets lost.
  await phone.documents.update(userPath(uid), { pushTokens: {} });
  const writeSome = (device: typeof phone, owner: string) =>
    Array.from({ length: 20 }, (_, at) => {
      const token = `${owner}.${at}`;
      const record = { token, os: 'web', bundleId: 'orbisle', production: true };
      return device.documents.update(userPath(uid), { [field('pushTokens', token)]: record });
    });
  const username = phone.call('update_username', { username: 'Countess' });
  await Promise.all([...writeSome(phone, 'phone'), ...writeSome(tablet, 'tablet'), username]);
  const user = await phone.documents.get(userPath(uid));
  expect(user).toMatchObject({ username: 'Countess', displayName: 'Lovelace' });
  expect(Object.keys(user?.pushTokens ?? {})).toHaveLength(40);

  await phone.auth.updatePassword('battery staple');
  await until(() => tablet.auth.currentUser === null);
  stop();
  await second.stop();
  await first.stop();
});

test.skipIf(!testServer)('a database that hangs up in the middle of everything costs nothing', async () => {
  const backend = await startBackend();
  const phone = backend.device();
  const uid = await signUp(phone, 'Ada');
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const hangUp = new pg.Client({ connectionString: testServer });
  await hangUp.connect();
  let isCut = true;
  const cutting = (async () => {
    for (let round = 0; round < 10; round++) {
      await hangUp.query('select pg_terminate_backend(pid) from pg_stat_activity where datname = $1', [
        new URL(backend.databaseUrl ?? '').pathname.slice(1),
      ]);
      await new Promise((resolve) => setTimeout(resolve, 20));
    }
    isCut = false;
  })();
  let writes = 0;
  while (isCut) await phone.documents.update(userPath(uid), { displayName: `Ada ${++writes}` });
  await cutting;
  await hangUp.end();
  expect(await until(() => phone.documents.get(userPath(uid)).catch(() => null))).toMatchObject({
    displayName: `Ada ${writes}`,
  });
  warn.mockRestore();
  await backend.stop();
});
