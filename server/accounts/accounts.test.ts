import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import WebSocket from 'ws';
import { type UserDocument, userPath } from '../../shared/records/accounts';
import { type Device, newAddress, PASSWORD, signUp, startBackend, until } from '../testing/backend';
import { Mailer } from './mail';
import { Sessions } from './sessions';

let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  backend = await startBackend({ WEB_ADDRESS: 'http://orbisle.test' });
});
afterAll(() => backend.stop());

const code = (failing: Promise<unknown>) =>
  failing.then(
    () => 'done',
    (error) => error.code,
  );

/** A second device of the same player. */
async function signInElsewhere(device: Device): Promise<Device> {
  const other = backend.device();
  await other.auth.signIn(device.auth.currentUser?.email ?? '', PASSWORD);
  return other;
}

/** Any call that needs an account. */
const askServer = (device: Device) => device.call('check_username', { username: 'Zoe' });

/** Mails appear in the log while no server sends them. */
function listenToMails() {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  return {
    read: (to: string): string | undefined =>
      log.mock.calls.map(([text]) => String(text)).findLast((text) => text.startsWith(`To ${to}:`)),
    end: () => log.mockRestore(),
  };
}
const linkOf = (mail: string) => `${backend.address}${/http:\/\/orbisle\.test\/api(\S+)/.exec(mail)?.[1]}`;
/** Opens the link of a mail and chooses a new password there. Gives the text of the page. */
const openLink = async (mail: string, password: string) =>
  (await fetch(linkOf(mail), { method: 'POST', body: new URLSearchParams({ password }) })).text();

const forgetRecentSignIns = () =>
  backend.database.query(`update sessions set proven = now() - interval '1 hour'`);

test('an unknown address and a wrong password get the same answer, but for addresses that the app made up', async () => {
  const phone = backend.device();
  await signUp(phone, 'Ada');
  const { email } = phone.auth.currentUser ?? {};
  const attempt = (address: string) =>
    backend
      .device()
      .auth.signIn(address, 'wrong horse')
      .catch(({ code, message }) => ({ code, message }));
  expect(await attempt(email ?? '')).toEqual(await attempt('nobody@example.org'));
  expect(await attempt('usr_1234@players.orbisle.invalid')).toMatchObject({ code: 'auth/user-not-found' });
});

test.each([
  ['no address', 'ada', PASSWORD, 'auth/invalid-email'],
  ['a short password', 'short@example.org', '1234567 ', 'auth/weak-password'],
  ['a known address in capitals', 'TAKEN@example.org', PASSWORD, 'auth/email-already-in-use'],
])('refuses a new account with %s', async (_, email, password, expected) => {
  await backend
    .device()
    .auth.createAccount('taken@example.org', PASSWORD)
    .catch(() => {});
  expect(await code(backend.device().auth.createAccount(email, password))).toBe(expected);
});

test('a new password ends the sign-in of all other devices, and needs a recent one', async () => {
  const phone = backend.device();
  const uid = await signUp(phone, 'Bo');
  const tablet = await signInElsewhere(phone);
  const stop = tablet.documents.listen(userPath(uid), () => {});

  await forgetRecentSignIns();
  expect(await code(phone.auth.updatePassword('battery staple'))).toBe('auth/requires-recent-login');
  await phone.auth.reauthenticate(phone.auth.currentUser?.email ?? '', PASSWORD);
  await phone.auth.updatePassword(' battery staple');

  await until(() => tablet.auth.currentUser === null);
  expect(phone.auth.currentUser).not.toBeNull();
  await askServer(phone);
  stop();
  expect(await code(signInElsewhere(phone))).toBe('auth/invalid-credential');
  await tablet.auth.signIn(phone.auth.currentUser?.email ?? '', 'battery staple');
});

test('a new address needs a recent sign-in, and the old one can take the account back', async () => {
  const phone = backend.device();
  const uid = await signUp(phone, 'Ina');
  const before = phone.auth.currentUser?.email ?? '';
  const thief = newAddress();
  await forgetRecentSignIns();
  const move = () => phone.call('update_email', { email: thief });
  expect(await code(move())).toBe('auth/requires-recent-login');
  await phone.auth.reauthenticate(before, PASSWORD);
  const { read, end } = listenToMails();
  await move();
  const letter = await until(() => read(before));
  end();
  expect(letter).not.toContain(thief);

  // While the owner can still take the account back, nobody else gets the old address, and a new password set by the
  // thief doesn't cancel the link.
  expect(await code(backend.device().auth.createAccount(before, PASSWORD))).toBe('auth/email-already-in-use');
  await phone.auth.updatePassword('stolen horse');
  expect(await openLink(letter, 'battery staple')).toContain('is saved');
  await phone.auth.signIn(before, 'battery staple');
  expect(await phone.documents.get(userPath(uid))).toMatchObject({ email: before });
  expect(await code(backend.device().auth.signIn(thief, 'stolen horse'))).toBe('auth/invalid-credential');
});

test('a thief who changes the address twice, and goes back one step, leaves the owner the way back', async () => {
  const thief = backend.device();
  await signUp(thief, 'Ira');
  const [owner, first] = [thief.auth.currentUser?.email ?? '', newAddress()];
  const { read, end } = listenToMails();
  await thief.call('update_email', { email: first });
  const letter = await until(() => read(owner));
  await thief.call('update_email', { email: newAddress() });
  const second = await until(() => read(first));
  expect(await openLink(second, 'stolen horse')).toContain('is saved');
  await thief.auth.signIn(first, 'stolen horse');
  await thief.call('update_email', { email: newAddress() });
  const third = await until(() => read(first) !== second && read(first));
  end();
  expect(await openLink(letter, 'battery staple')).toContain('is saved');
  expect(await openLink(third, 'stolen horse')).toContain('no longer works');
  await thief.auth.signIn(owner, 'battery staple');
});

test('other devices hear of a new address and a new name at once', async () => {
  const phone = backend.device();
  const uid = await signUp(phone, 'Cleo');
  const tablet = await signInElsewhere(phone);
  let seen: UserDocument | null = null;
  const stop = tablet.documents.listen(userPath(uid), (user) => {
    seen = user;
  });
  const email = newAddress();
  const { end } = listenToMails();
  await phone.call('update_email', { email: ` ${email.toUpperCase()} ` });
  await phone.call('update_username', { username: 'Cleopatra' });
  await until(() => tablet.auth.currentUser?.email === email);
  await until(() => seen?.username === 'Cleopatra' && seen.email === email);
  stop();
  end();
});

test('a letter that can not be sent is told in the log, and the server goes on', async () => {
  const phone = backend.device();
  await signUp(phone, 'Ines');
  vi.spyOn(Mailer.prototype, 'send').mockRejectedValueOnce(new Error('mailbox full'));
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  await phone.call('sendPasswordReset', { email: phone.auth.currentUser?.email ?? '', language: 'en' });
  await until(() => log.mock.calls.length > 0);
  expect(log.mock.calls).toEqual([['mail: mailbox full']]);
  log.mockRestore();
});

test('nobody can have a name again that the operator has taken away', async () => {
  const phone = backend.device();
  await signUp(phone, 'Bad Name');
  await backend.database.query(`insert into refused_names values ('bad name')`);
  expect(await code(phone.call('update_username', { username: 'BÁD name' }))).toBe('already-exists');
  expect(await code(phone.call('update_username', { username: 'Good Name' }))).toBe('done');
});

test('whoever plays now and then stays signed in, and nobody else', async () => {
  const phone = backend.device();
  await signUp(phone, 'Uma');
  const drawer = await signInElsewhere(phone);
  for (let year = 0; year < 3; year++) {
    await backend.database.query(`update sessions set used = used - interval '300 days'`);
    await askServer(phone);
    await new Sessions(backend.database).tidy();
  }
  expect(await code(askServer(phone))).toBe('done');
  expect(await code(askServer(drawer))).toBe('unauthenticated');
});

test('a line ends with the sign-in that opened it', async () => {
  const email = newAddress();
  const post = async (name: string, params: object, token?: string) => {
    const headers = { ...(token && { Authorization: `Bearer ${token}` }) };
    const body = JSON.stringify(params);
    return (await fetch(`${backend.address}/${name}`, { method: 'POST', headers, body })).json();
  };
  const { token } = await post('createAccount', { email, password: PASSWORD });
  const socket = new WebSocket(`${backend.address.replace('http', 'ws')}/socket`);
  const closed = new Promise((resolve) => socket.once('close', resolve));
  socket.once('open', () => socket.send(JSON.stringify({ hello: { token } })));
  await new Promise((resolve) => socket.once('message', resolve));
  await post('signOut', {}, token);
  expect(await closed).toBe(1008);
});

test('user names are unique, whatever their case and their letters', async () => {
  const first = backend.device();
  const second = backend.device();
  const uids = [await signUp(first, 'Dora'), await signUp(second, 'DORA')];
  const names = await Promise.all(uids.map((uid, at) => [first, second][at]?.documents.get(userPath(uid))));
  expect(names[0]?.username).toBe('Dora');
  expect(names[1]).toMatchObject({ username: expect.stringMatching(/^DORA\d+$/), displayName: 'DORA' });
  expect(await second.call('check_username', { username: 'dora' })).toEqual({ available: false });
  await expect(second.call('update_username', { username: 'd\u043Era' })).rejects.toThrow(
    'online_error_username_duplicate',
  );
});

test('only an account with a made-up address can get a real one with a password', async () => {
  const phone = backend.device();
  await signUp(phone, 'Eve', 'usr_abc@players.orbisle.invalid');
  const email = newAddress();
  await phone.call('upgrade_to_full_account', { email, password: 'battery staple ' });
  await backend.device().auth.signIn(email, 'battery staple');
  const again = phone.call('upgrade_to_full_account', { email: newAddress(), password: PASSWORD });
  expect(await code(again)).toBe('failed-precondition');
});

test('a deleted account leaves nothing behind', async () => {
  const phone = backend.device();
  const uid = await signUp(phone, 'Finn');
  const email = phone.auth.currentUser?.email ?? '';
  const tablet = await signInElsewhere(phone);
  const device = { language: 'en', appVersion: '7.0.0', deviceType: 'phone' };
  await phone.call('sendFeedback', { message: 'Paris is in France.', locationId: 'paris', ...device });
  await forgetRecentSignIns();
  expect(await code(phone.auth.deleteUser())).toBe('auth/requires-recent-login');
  await phone.auth.reauthenticate(email, PASSWORD);
  await phone.auth.deleteUser();
  expect(phone.auth.currentUser).toBeNull();
  expect(await code(askServer(tablet))).toBe('unauthenticated');
  expect(tablet.auth.currentUser).toBeNull();
  for (const table of ['accounts', 'sessions', 'feedback'])
    expect(await backend.database.query(`select * from ${table} where uid = $1`, [uid])).toEqual([]);
  expect(await backend.database.query('select * from documents where path like $1', [`%${uid}%`])).toEqual(
    [],
  );
});

test('a forgotten password is replaced by the link in the mail, once', async () => {
  const phone = backend.device();
  await signUp(phone, 'Gus');
  const email = phone.auth.currentUser?.email ?? '';
  const { read, end } = listenToMails();
  await backend.device().auth.sendPasswordResetEmail('nobody@example.org', 'de');
  await backend.device().auth.sendPasswordResetEmail(email, 'de');
  const mail = await until(() => read(email));
  end();
  expect(mail).toContain('Orbisle-Passwort zurücksetzen');

  const send = (password: string) => openLink(mail, password);
  expect(await (await fetch(linkOf(mail))).text()).toContain('<button>Speichern</button>');
  expect(await send('short')).toContain('mindestens 8 Zeichen');
  expect(await send('battery staple')).toContain('ist gespeichert');
  expect(await send('another staple')).toContain('gilt nicht mehr');
  expect(await code(askServer(phone))).toBe('unauthenticated');
  await phone.auth.signIn(email, 'battery staple');
});

test('whoever presses the button for a new password twice reads that it is saved', async () => {
  const { email } = (await backend.device().auth.createAccount(newAddress(), PASSWORD)) ?? {};
  const { read, end } = listenToMails();
  await backend.device().call('sendPasswordReset', { email: email ?? '', language: 'en' });
  const mail = await until(() => read(email ?? ''));
  end();
  const press = (password = 'battery staple') => openLink(mail, password);
  for (const answer of [...(await Promise.all([press(), press()])), await press()])
    expect(answer).toContain('is saved');
  expect(await press('stolen horse')).toContain('no longer works');
});
