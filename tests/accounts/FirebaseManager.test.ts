import 'fake-indexeddb/auto';
import { userPath } from '@shared/records/accounts';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { AppConstants } from '@/core/build/AppConstants';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { openProgress } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import { CloudError } from '@/platform/cloud/CloudError';
import { reportServerReached } from '@/platform/connectivity';
import { credentialStore } from '@/platform/credentials';
import { messageOf } from '@/services/account/AccountCalls';
import { Account } from '@/services/account/FirebaseManager';
import { openCloud } from '@/services/openCloud';
import { store } from '@/store/store';
import { type Device, makeDevice, memoryEntries, startBackend, until } from '../../server/testing/backend';

vi.mock('@/services/openCloud');

let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

const send = fetch;
let device: Device;
let account: Account;
let errors: string[];
let questions: { onConfirm: () => void; onCancel?: () => void }[];

/**
 * Starts the app on a new device with one profile. With the `memory` of an earlier device it starts on that one again.
 */
async function startApp(memory: Partial<Parameters<typeof makeDevice>[1]> = {}): Promise<void> {
  account?.stop();
  device = makeDevice(backend.address, memory);
  vi.mocked(openCloud).mockResolvedValue(device as never);
  account = new Account();
  await account.initialize();
}

beforeEach(async () => {
  await openProgress();
  User.switchUser(User.createUser(crypto.randomUUID(), 'Ada')?.uuid ?? '');
  [errors, questions] = [[], []];
  vi.spyOn(AlertManager, 'showError').mockImplementation((message) => void errors.push(message));
  vi.spyOn(AlertManager, 'showSuccess').mockImplementation(() => {});
  vi.spyOn(AlertManager, 'showConfirm').mockImplementation((_, __, onConfirm, onCancel) => {
    questions.push({ onConfirm, onCancel });
  });
  await startApp();
});

const profile = () => User.getCurrentUser();
const state = () => store.getState();

test('an account made for a player gets a document, and the profile is linked to it', async () => {
  expect(await account.createSyntheticAccount(' Grace ')).toBe(true);
  await until(() => profile()?.firebaseUid === account.getUserId());
  expect(profile()?.username).toBe('Grace');
  expect(state().auth.isFullAccount).toBe(false);
  await until(() => state().user.data?.lastActive);

  expect(await account.upgradeToFullAccount('grace@example.org', ' long enough ')).toBe(true);
  expect(state().auth).toMatchObject({ isFullAccount: true, data: { email: 'grace@example.org' } });
  expect(await account.updatePassword('much longer', 'much longer ')).toBe(true);

  // A device that has lost its session signs in with the credentials stored for the profile.
  await startApp();
  expect(account.getFirebaseUser()?.email).toBe('grace@example.org');
  expect(errors).toEqual([]);
});

test('an account works also when its code came only after the network was back', async () => {
  account.stop();
  account = new Account();
  vi.mocked(openCloud).mockRejectedValue(new TypeError('Failed to fetch dynamically imported module'));
  const service = 'com.quorvane.orbisle:onlinefirebase:former';
  await credentialStore.set(service, { username: 'a', password: 'b' });
  // The player gets a first screen all the same.
  expect(await account.attemptRecoverySignIn()).toBe(false);
  await credentialStore.remove(service);
  vi.mocked(openCloud).mockResolvedValue(device as never);
  await account.createSyntheticAccount('Eve');
  expect(account.getUserId()).not.toBeNull();
});

test('the test build for playing online alone starts signed out', async () => {
  await account.createSyntheticAccount('Pia');
  const isVariant = vi.spyOn(AppConstants, 'isVariant');
  isVariant.mockImplementation((...names) => names.includes('TESTING_ONLINE_SOLO'));
  await startApp();
  expect(account.getUserId()).toBeNull();
  isVariant.mockRestore();
  await startApp();
  expect(account.getUserId()).not.toBeNull();
});

test('an account for one result is made once and shows nowhere', async () => {
  expect(await account.createAuthOnlySyntheticAccount()).toBe(true);
  const uid = account.getUserId();
  expect(await account.createAuthOnlySyntheticAccount()).toBe(true);
  expect(account.getUserId()).toBe(uid);
  expect(profile()?.firebaseUid).toBeFalsy();
});

test('a profile that is signed out for the moment keeps its account', async () => {
  await account.createSyntheticAccount('Lin');
  const uid = account.getUserId();
  await account.signOut();
  expect(await account.createAuthOnlySyntheticAccount()).toBe(true);
  expect(account.getUserId()).toBe(uid);
});

test('an account that another profile holds is asked about; no means back to the own one', async () => {
  await account.createSyntheticAccount('Mae');
  await account.upgradeToFullAccount('mae@example.org', 'long enough');
  await until(() => profile()?.firebaseUid);
  const mae = User.getCurrentId();

  await account.switchToProfile(User.createUser(crypto.randomUUID(), 'Noor')?.uuid ?? '');
  expect(account.getUserId()).toBeNull();
  await account.createSyntheticAccount('Noor');
  const noorsAccount = account.getUserId();

  expect(await account.signInWithEmailAndPassword('mae@example.org', 'long enough')).toBe(true);
  questions[0].onCancel?.();
  await until(() => account.getUserId() === noorsAccount);

  await account.signInWithEmailAndPassword('mae@example.org', 'long enough');
  questions[1].onConfirm();
  await until(() => User.getCurrentId() === mae && account.getUserId());
});

test('whoever listens late hears at once who plays', async () => {
  await account.createSyntheticAccount('Ida');
  const heard = vi.fn();
  account.registerAuthStateChangedCallback('late', heard);
  const player = { profileId: User.getCurrentId(), hasAccount: true };
  expect(heard.mock.calls).toEqual([[account.getFirebaseUser(), account.getUser(), player]]);
  expect(account.getUser()?.displayName).toBe('Ida');
});

test('a switch without a network loses no account, and signs in once there is one', async () => {
  const first = User.getCurrentId();
  await account.createSyntheticAccount('Ada');
  const uid = account.getUserId();
  await account.switchToProfile(User.createUser(crypto.randomUUID(), 'Bo')?.uuid ?? '');
  await account.createSyntheticAccount('Bo');
  vi.stubGlobal('fetch', () => Promise.reject(new Error('offline')));
  await account.switchToProfile(first);
  expect([account.getUserId(), state().auth.isLocked]).toEqual([null, false]);
  await expect(account.deleteUser()).rejects.toThrow('internet connection');
  vi.unstubAllGlobals();
  for (const isReached of [false, true]) reportServerReached(isReached);
  await until(() => account.getUserId() === uid);
});

test('what changes while an account is made is never replaced by an older record', async () => {
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const reply = await send(...request);
    if (String(request[0]).endsWith('readDocument')) await new Promise((resolve) => setTimeout(resolve, 200));
    return reply;
  });
  const making = account.createSyntheticAccount('Kim');
  await until(() => account.getUser());
  const seen = new Set<string | undefined>();
  account.registerAuthStateChangedCallback('watch', (_, document) => void seen.add(document?.displayName));
  await account.updateDisplayName('Kim the Second');
  await making;
  vi.unstubAllGlobals();
  expect([...seen]).toEqual(['Kim', 'Kim the Second']);
  expect(account.getUser()?.displayName).toBe('Kim the Second');
});

test('whoever changes profiles faster than the line answers is never taken for somebody else', async () => {
  const accounts: Record<string, string | null> = {};
  for (const name of ['Ada', 'Bo', 'Cleo']) {
    await account.switchToProfile(User.createUser(name, name)?.uuid ?? '');
    await account.createSyntheticAccount(name);
    accounts[name] = account.getUserId();
  }
  const wrong: unknown[] = [];
  account.registerAuthStateChangedCallback('watch', (user, _document, { profileId }) => {
    if (user && user.uid !== accounts[profileId]) wrong.push([profileId, user]);
  });
  let delay = 200;
  // The first requests get the slowest replies, from the server as from the device's own store.
  const slowly = async <T>(reply: T) => {
    delay -= 10;
    await new Promise((resolve) => setTimeout(resolve, delay));
    return reply;
  };
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => slowly(await send(...request)));
  const { get } = credentialStore;
  const read = vi.spyOn(credentialStore, 'get').mockImplementation(async (name) => slowly(await get(name)));
  for (const pause of [0, 5, 60])
    for (const name of ['Ada', 'Bo', 'Cleo', 'Bo']) {
      void account.switchToProfile(name);
      await new Promise((resolve) => setTimeout(resolve, pause));
    }
  await until(() => account.getUserId() === accounts.Bo);
  vi.unstubAllGlobals();
  read.mockRestore();
  expect(wrong).toEqual([]);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(account.getUserId()).toBe(accounts.Bo);
});

test.each<[what: string, leave: (memory: object) => unknown]>([
  ['the profile is deleted', () => account.resetCredentials().then(() => profile()?.deleteUser())],
  ['another one is chosen among those of a backup', () => User.switchUser('other')],
  [
    'the app starts anew with another profile',
    (memory) => {
      account.stop();
      User.switchUser('other');
      return startApp(memory);
    },
  ],
])('nobody gets the account that another profile needed for a result: %s', async (_, leave) => {
  const kept = { token: null as string | null };
  const tokens = {
    read: async () => kept.token,
    write: async (token: string | null) => void Object.assign(kept, { token }),
  };
  const memory = { entries: memoryEntries(), tokens };
  await startApp(memory);
  User.createUser('other', 'Zoe');
  expect(await account.createAuthOnlySyntheticAccount()).toBe(true);
  const heard: (string | undefined)[] = [];
  await leave(memory);
  account.registerAuthStateChangedCallback('daily', (user, _document, { profileId }) => {
    if (profileId === 'other') heard.push(user?.uid);
  });
  await until(() => kept.token === null);
  expect(new Set(heard)).toEqual(new Set([undefined]));
  expect(device.auth.currentUser).toBeNull();
});

/** Makes another profile current while the next reply about something is on its way. */
function switchDuringReply(about: string, to: string): void {
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const reply = await send(...request);
    if (JSON.stringify(request).includes(about)) {
      vi.unstubAllGlobals();
      User.switchUser(to);
    }
    return reply;
  });
}

test('a change that is confirmed after another player has taken over costs that player nothing', async () => {
  const [ada, bo] = [User.getCurrentId(), User.createUser(crypto.randomUUID(), 'Bo')?.uuid ?? ''];
  await account.createSyntheticAccount('Ada');
  await account.upgradeToFullAccount('ada@example.org', 'long enough');
  await account.switchToProfile(bo);
  await account.createSyntheticAccount('Bo');
  const stored = await account.getCredentials();
  await account.switchToProfile(ada);
  // Ada stays signed in until the server has removed the device from her notices.
  await account.setPushToken({ token: 'tablet', os: 'Android' });
  vi.spyOn(device.documents, 'update').mockReturnValue(new Promise(() => {}));
  switchDuringReply('update_email', bo);
  expect(await account.updateEmail('ada.new@example.org')).toBe(true);
  expect(await account.getCredentials(bo)).toEqual(stored);
  expect((await account.getCredentials(ada))?.username).toBe('ada.new@example.org');
  await until(() => account.getUserId() && account.getUserId() === profile()?.firebaseUid);

  vi.mocked(device.documents.update).mockRestore();
  await account.switchToProfile(ada);
  switchDuringReply('deleteAccount', bo);
  await account.deleteUser();
  expect([await account.getCredentials(ada), User.getById(ada)?.firebaseUid]).toEqual([null, '']);
  expect(await account.getCredentials(bo)).toEqual(stored);
  await until(() => account.getUserId() && account.getUserId() === profile()?.firebaseUid);
});

test('nobody loses an account that another player wanted to delete', async () => {
  const [ada, bo] = [User.getCurrentId(), User.createUser(crypto.randomUUID(), 'Bo')?.uuid ?? ''];
  await account.createSyntheticAccount('Ada');
  await account.switchToProfile(bo);
  await account.createSyntheticAccount('Bo');
  const uid = account.getUserId();
  await account.switchToProfile(ada);
  await account.signOut();
  switchDuringReply('signIn', bo);
  await expect(account.deleteUser()).rejects.toThrow();
  await until(() => account.getUserId() === uid);
  expect(await account.getCredentials(ada)).not.toBeNull();
});

test('whoever signs in and then changes the profile gives the account to nobody else', async () => {
  await account.createSyntheticAccount('Eve');
  await account.upgradeToFullAccount('eve.two@example.org', 'long enough');
  await account.signOutAndUnlink();
  const bo = User.createUser(crypto.randomUUID(), 'Bo')?.uuid ?? '';
  switchDuringReply('eve.two', bo);
  await account.signInWithEmailAndPassword('eve.two@example.org', 'long enough');
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect([User.getById(bo)?.firebaseUid, await account.getCredentials(bo)]).toEqual([null, null]);
});

test('two profiles never share an account: the one that is linked to it keeps it', async () => {
  await account.createSyntheticAccount('Ada');
  await until(() => profile()?.firebaseUid);
  const ada = User.getCurrentId();
  const stored = await account.getCredentials();
  await account.switchToProfile(User.createUser(crypto.randomUUID(), 'Bo')?.uuid ?? '');
  // What Bo enters is all that is left of the password.
  await account.resetCredentials(ada);
  if (stored) await account.setCredentials(stored);
  await until(async () => (await account.getCredentials()) === null && account.getUserId() === null);
  expect([profile()?.username, profile()?.firebaseUid]).toEqual(['Bo', null]);
  await account.switchToProfile(ada);
  expect(account.getUserId()).toBe(profile()?.firebaseUid);
});

test('a new password belongs to the profile that chose it, whoever plays when the reply comes', async () => {
  await account.createSyntheticAccount('Ada');
  await account.upgradeToFullAccount('ada@example.org', 'long enough');
  const ada = User.getCurrentId();
  const bo = User.createUser(crypto.randomUUID(), 'Bo')?.uuid ?? '';
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const reply = await send(...request);
    if (String(request[0]).endsWith('updatePassword')) User.switchUser(bo);
    return reply;
  });
  expect(await account.updatePassword('much longer', 'much longer')).toBe(true);
  vi.unstubAllGlobals();
  expect(await account.getCredentials(bo)).toBeNull();
  await account.switchToProfile(ada);
  expect(account.getFirebaseUser()?.email).toBe('ada@example.org');
});

test.each([
  ['the current one', () => {}],
  ['another one', () => account.switchToProfile(User.createUser('bo', 'Bo')?.uuid ?? '')],
])('an account follows the profile that the backup brings for it, from %s, which goes', async (_, before) => {
  await account.createSyntheticAccount('Ada');
  await until(() => profile()?.firebaseUid);
  const uid = account.getUserId();
  const [empty, restored] = [User.getCurrentId(), crypto.randomUUID()];
  await before();
  const conflict = User.updateFromRemote({ uuid: restored, username: 'Ada', firebaseUid: uid });
  if (conflict) await account.consolidateProfileLink(conflict);
  expect(User.getById(empty)).toBeNull();
  await account.switchToProfile(restored);
  expect(account.getUserId()).toBe(uid);
  await startApp();
  expect(account.getUserId()).toBe(uid);
});

test('a profile that another device has added plays with its account once the backup brings its password', async () => {
  await account.createSyntheticAccount('Ada');
  await until(() => profile()?.firebaseUid);
  const uid = account.getUserId();
  const stored = await account.getCredentials();
  await account.resetCredentials();
  await startApp();
  expect([account.getUserId(), state().auth.isLocked]).toEqual([null, true]);
  if (stored) await account.setCredentials(stored, User.getCurrentId());
  await until(() => account.getUserId() === uid);
  expect(state().auth.isLocked).toBe(false);
});

test('a device learns the new address that another one has given the account', async () => {
  await account.createSyntheticAccount('Mia');
  await account.upgradeToFullAccount('mia@example.org', 'long enough');
  const tablet = backend.device();
  await tablet.auth.signIn('mia@example.org', 'long enough');
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  await tablet.call('update_email', { email: 'mia.new@example.org' });
  await until(async () => (await account.getCredentials())?.username === 'mia.new@example.org');
  log.mockRestore();
  await startApp();
  expect(account.getFirebaseUser()?.email).toBe('mia.new@example.org');
});

test('whoever looks at another profile and comes back at once stays signed in', async () => {
  await account.createSyntheticAccount('Ada');
  await until(() => profile()?.firebaseUid);
  const ada = User.getCurrentId();
  await account.setPushToken({ token: 'phone', os: 'Android' });
  const signOut = vi.spyOn(device.auth, 'signOut');
  // Before it signs out, the device removes itself from the account's notices.
  let confirm = () => {};
  const update = vi.spyOn(device.documents, 'update');
  update.mockReturnValueOnce(new Promise((resolve) => (confirm = resolve)));
  User.switchUser(User.createUser(crypto.randomUUID(), 'Bo')?.uuid ?? '');
  await until(() => update.mock.calls.length > 0);
  User.switchUser(ada);
  confirm();
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(signOut).not.toHaveBeenCalled();
});

test('an account whose password nobody knows is replaced only by those who know what that means', async () => {
  await account.createSyntheticAccount('Eve');
  await account.upgradeToFullAccount('eve@example.org', 'long enough');
  await account.signOutAndUnlink();
  await account.createAuthOnlySyntheticAccount();
  const guest = account.getUserId();
  await account.signInWithEmailAndPassword('eve@example.org', 'long enough');
  expect([questions.length, account.getUserId()]).toEqual([1, guest]);
  questions[0].onCancel?.();
  expect(await account.hasGeneratedAccount()).toBe(true);
  await account.signInWithEmailAndPassword('eve@example.org', 'long enough');
  questions[1].onConfirm();
  await until(() => profile()?.firebaseUid && profile()?.firebaseUid === account.getUserId());
  expect(account.getFirebaseUser()?.email).toBe('eve@example.org');
});

test('a profile has the name that friends see, whoever changes it', async () => {
  await account.createSyntheticAccount('Ann');
  await account.upgradeToFullAccount('ann@example.org', 'long enough');
  await account.updateDisplayName('Annie');
  await account.updateUsername('Queen Ann');
  await until(() => account.getUser()?.username === 'Queen Ann');
  expect(profile()?.username).toBe('Annie');
  const tablet = backend.device();
  const { uid } = await tablet.auth.signIn('ann@example.org', 'long enough');
  await tablet.documents.update(userPath(uid), { displayName: 'Anna' });
  await until(() => profile()?.username === 'Anna');
});

test('what a player has learnt goes to the account of another one only when that is wanted', async () => {
  const play = () => User.recordRoundCompletion(ENGAGEMENT_MODE.LEARN);
  // Whoever has played first and signs in later isn't asked.
  play();
  await account.createSyntheticAccount('Ben');
  await account.upgradeToFullAccount('ben@example.org', 'long enough');
  await account.signOutAndUnlink();
  // Nor is whoever comes back.
  await account.signInWithEmailAndPassword('ben@example.org', 'long enough');
  await until(() => profile()?.firebaseUid);
  await account.signOutAndUnlink();
  const tablet = backend.device();
  await tablet.auth.createAccount('anna@example.org', 'long enough');
  await tablet.call('create_user', { displayName: 'Anna' });
  await account.signInWithEmailAndPassword('anna@example.org', 'long enough');
  questions[0].onCancel?.();
  expect([profile()?.username, profile()?.firebaseUid, account.getUserId()]).toEqual(['Ben', '', null]);
  await account.signInWithEmailAndPassword('anna@example.org', 'long enough');
  questions[1].onConfirm();
  await until(() => profile()?.username === 'Anna');

  User.switchUser(User.createUser(crypto.randomUUID(), 'Cleo')?.uuid ?? '');
  play();
  await account.signInWithEmailAndPassword('ben@example.org', 'long enough');
  await until(() => profile()?.username === 'Ben');
  expect(questions).toHaveLength(2);
});

test('an old sign-in keeps nobody from changing or deleting their account', async () => {
  const ageSignIns = () => backend.database.query(`update sessions set proven = now() - interval '1 hour'`);
  await account.createSyntheticAccount('Ola');
  const uid = account.getUserId();
  // Without a mail server, mails are written to the log.
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  for (const change of [
    () => account.upgradeToFullAccount('ola@example.org', 'long enough'),
    () => account.updateEmail('ola.new@example.org'),
    () => account.updatePassword('much longer', 'much longer'),
    () => account.deleteUser(),
  ]) {
    await ageSignIns();
    expect(await change()).toBe(true);
  }
  log.mockRestore();
  expect(await backend.database.query('select 1 from accounts where uid = $1', [uid])).toEqual([]);
  expect(errors).toEqual([]);
});

test.each([
  ['cloud_too_many_tries', { count: 1 }, 'Too many attempts. Please wait a minute.'],
  ['cloud_too_many_tries', { count: 15 }, 'Too many attempts. Please wait 15 minutes.'],
  ['online_error_game_full', { most: 100 }, 'This game is full: 100 players are in it'],
])('the player reads what stands in %s %j', (message, details, text) => {
  expect(messageOf(new CloudError({ code: 'resource-exhausted', message, details }))).toBe(text);
});

test('a deleted account leaves the profile alone and nothing behind', async () => {
  await account.createSyntheticAccount('Olga');
  const uid = account.getUserId() ?? '';
  await until(() => profile()?.firebaseUid);
  expect(await account.deleteUser()).toBe(true);
  expect([profile()?.username, profile()?.firebaseUid, account.getUserId()]).toEqual(['Olga', '', null]);
  expect(await account.getCredentials()).toBeNull();
  const rows = await backend.database.query('select 1 from documents where path = $1', [userPath(uid)]);
  expect(rows).toEqual([]);
});

test('a profile whose made-up account the server no longer knows has none, and can get another', async () => {
  await account.createSyntheticAccount('Rosa');
  await until(() => profile()?.firebaseUid);
  const { username = '', password = '' } = (await account.getCredentials()) ?? {};
  const other = backend.device();
  await other.auth.signIn(username, password);
  await other.auth.deleteUser();

  await startApp();
  expect([profile()?.firebaseUid, state().auth.isLocked]).toEqual([null, false]);
  expect(await account.createAuthOnlySyntheticAccount()).toBe(true);
});

test('a device is reached through the account that is signed in on it', async () => {
  // The device may have its push token before an account.
  expect(await account.setPushToken({ token: 'phone.1', os: 'Android' })).toBe(false);
  await account.createSyntheticAccount('Quinn');
  const path = userPath(account.getUserId() ?? '');
  const read = async () => {
    const rows = await backend.database.query<{ tokens?: object }>(
      `select data -> 'pushTokens' as tokens from documents where path = $1`,
      [path],
    );
    return Object.values(rows[0].tokens ?? {});
  };
  await until(async () => (await read()).length === 1);
  expect(await read()).toMatchObject([{ token: 'phone.1', os: 'Android', language: 'en', production: true }]);
  expect(await account.setPushToken({ token: 'phone.2', os: 'Android' })).toBe(true);
  expect(await read()).toHaveLength(2);

  await account.signOut();
  await until(async () => (await read()).length === 1);
  expect(await read()).toMatchObject([{ token: 'phone.1' }]);
});

test('a start tells the server once that the player is there', async () => {
  const update = vi.spyOn(device.documents, 'update');
  await account.createSyntheticAccount('Ivo');
  await until(() => state().user.data?.lastActive);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(update).toHaveBeenCalledOnce();
});

test('an account whose deletion fails can be used as before', async () => {
  await account.createSyntheticAccount('Jo');
  const uid = account.getUserId();
  vi.spyOn(device.auth, 'deleteUser').mockRejectedValue(
    new CloudError({ code: 'internal', message: 'busy' }),
  );
  await expect(account.deleteUser()).rejects.toThrow();
  // The device loses its session, for example because the password was changed elsewhere.
  await device.auth.signOut();
  await until(() => account.getUserId() === uid);
});

test('what fails is said in words, and without an account nothing is sent', async () => {
  expect(await account.signInWithEmailAndPassword('nobody@example.org', 'long enough')).toBe(false);
  expect(await account.updatePassword('one', 'two')).toBe(false);
  await expect(account.callAPI('join_game', { gameId: 'ABCDE' })).rejects.toThrow('Unauthorized');
  expect(errors).toHaveLength(2);
  expect(errors.every((text) => text && !text.includes('_'))).toBe(true);
});

test('a broken store never costs a profile its account', async () => {
  await account.createSyntheticAccount('Pia');
  await account.signOut();
  const read = vi.spyOn(credentialStore, 'get').mockRejectedValue(new Error('locked'));
  await expect(account.createAuthOnlySyntheticAccount()).rejects.toThrow('Please sign in again');
  read.mockRestore();
  expect(await account.signIn()).not.toBeNull();
});
