import { afterAll, beforeAll, expect, test } from 'vitest';
import { newAddress, PASSWORD, startBackend } from '../testing/backend';
import { Limits } from './limits';

let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

/** Calls the server from any address; gives the code of the error when the call is refused. */
async function call(from: string, name: string, params: object, token?: string) {
  const response = await fetch(`${backend.address}/${name}`, {
    method: 'POST',
    headers: { 'X-Forwarded-For': from, ...(token && { Authorization: `Bearer ${token}` }) },
    body: JSON.stringify(params),
  });
  const reply = await response.json();
  return response.ok ? { ...reply, code: 'done' } : reply;
}

/** Counts how often each code occurs. */
function tally(replies: { code: string }[]): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const { code } of replies) counts[code] = (counts[code] ?? 0) + 1;
  return counts;
}

test('of many passwords at once few are tried, and whoever knows the account gets in all the same', async () => {
  const email = newAddress();
  const { device } = await call('192.0.2.1', 'createAccount', { email, password: PASSWORD });
  const guess = (from: string, at: number) => call(from, 'signIn', { email, password: `wrong ${at}` });
  const once = await Promise.all(Array.from({ length: 200 }, (_, at) => guess('192.0.2.2', at)));
  expect(tally(once)).toEqual({ 'auth/invalid-credential': 50, 'resource-exhausted': 150 });
  const refused = once.find(({ code }) => code === 'resource-exhausted');
  expect(refused).toMatchObject({
    message: 'cloud_too_many_tries',
    details: { count: expect.closeTo(15, -1) },
  });
  expect(await call('192.0.2.3', 'signIn', { email, password: PASSWORD })).toMatchObject({ code: 'done' });

  const spread = Array.from({ length: 300 }, (_, at) => guess(`198.51.100.${at % 100}`, at));
  expect(tally(await Promise.all(spread))).toEqual({
    'auth/invalid-credential': 250,
    'resource-exhausted': 50,
  });
  const right = { email, password: PASSWORD };
  expect((await call('192.0.2.3', 'signIn', right)).code).toBe('resource-exhausted');
  expect((await call('192.0.2.3', 'signIn', { ...right, device })).code).toBe('done');
});

test('without the link from the mail nobody makes the server work for a new password', async () => {
  const body = new URLSearchParams({ password: PASSWORD });
  const post = async () =>
    (await fetch(`${backend.address}/newPassword?token=x`, { method: 'POST', body })).text();
  // These are more posts than the server handles at once for one address.
  for (const page of await Promise.all(Array.from({ length: 400 }, post)))
    expect(page).toContain('no longer works');
});

test('what the limit of a network refuses is not counted for the player, however much it is', async () => {
  const limits = new Limits(backend.database);
  const use = (player: string, network: string, amount: number) =>
    limits.use('feedback', { player, network }, undefined, amount).then(
      () => 'done',
      ({ message }) => message,
    );
  await use('bo', 'school', 600);
  for (let at = 0; at < 3; at++) expect(await use('ada', 'school', 20)).toBe('cloud_too_many_tries_network');
  expect(await use('ada', 'home', 20)).toBe('done');
});

test('when a network has used up its tries, only accounts that are older than a day have some left', async () => {
  const limits = new Limits(backend.database);
  const [old, fresh] = await Promise.all(
    ['192.0.2.8', '192.0.2.9'].map(async (from) => {
      const { user } = await call(from, 'createAccount', { email: newAddress(), password: PASSWORD });
      return user.uid as string;
    }),
  );
  await backend.database.query(`update accounts set created = now() - interval '2 days' where uid = $1`, [
    old,
  ]);
  await limits.use('wrongCodes', { network: 'club' }, undefined, 600);
  const guess = async (player: string) => {
    const tries = Array.from({ length: 8 }, (_, at) => `CODE${at}`);
    const who = { player, network: 'club' };
    const allowed = [];
    for (const code of tries)
      allowed.push(
        await limits.use('wrongCodes', who, code).then(
          () => 1,
          () => 0,
        ),
      );
    return allowed.filter(Boolean).length;
  };
  expect([await guess(old), await guess(fresh)]).toEqual([5, 0]);
});
