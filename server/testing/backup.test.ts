import { inflateSync } from 'node:zlib';
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { AppConstants } from '@/core/build/AppConstants';
import { ResultStatus } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { changeProgress } from '@/data/databases';
import { recordRoundCompletion } from '@/data/recordRoundCompletion';
import { ENGAGEMENT_MODE } from '@/data/rules/milestones';
import { answer } from '@/data/testing/answer';
import { EUROPE_ID, getCategory, openWorld, WORLD_ID } from '@/data/testing/fixture';
import { LearnScheduleTask } from '@/data/userdata/LearnScheduleTask';
import { User } from '@/data/userdata/User';
import { UserdataCategory } from '@/data/userdata/UserdataCategory';
import { UserdataLocation } from '@/data/userdata/UserdataLocation';
import { UserMilestone } from '@/data/userdata/UserMilestone';
import { localizedString } from '@/localisation/localizedString';
import { resetClock, setClock } from '@/platform/clock';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { generateSyntheticEmail } from '@/services/account/syntheticCredentials';
import { DialogsManager } from '@/services/DialogsManager';
import { noteGap } from '../backup/changes';
import { unavailable } from '../database/health';
import { startBackend, until } from './backend';
import { type BackupDevice, openDevice, reset, use } from './backupDevice';

// The app's own backup against a real server: a phone and a tablet.

const DAY = 86_400_000;

let backend: Awaited<ReturnType<typeof startBackend>>;
const { RELEASE } = AppConstants.CONFIGURATION.API;

beforeAll(async () => {
  backend = await startBackend();
  AppConstants.CONFIGURATION.API.RELEASE = backend.address;
  await openWorld();
});
afterAll(async () => {
  AppConstants.CONFIGURATION.API.RELEASE = RELEASE;
  await backend.stop();
});

let [phone, tablet]: BackupDevice[] = [];
const prompts = vi.spyOn(DialogsManager, 'showCloudUserPrompt');

beforeEach(async () => {
  vi.unstubAllGlobals();
  prompts.mockClear();
  DialogsManager.setAtHome(true);
  phone = await openDevice();
  choose(User.createUser(undefined, 'Ada')?.username ?? '');
  tablet = await openDevice();
  choose(User.createUser(undefined, 'Bo')?.username ?? '');
  use(phone);
});

const choose = (name: string) =>
  User.switchUser(User.getAll().items.find(({ username }) => username === name)?.uuid ?? '');
const names = () => User.getAll().items.map(({ username }) => username);
const count = (place: string) => UserdataLocation.getForLocation(place, false)?.combinedRepetitions ?? 0;
const syncOn = async (device: BackupDevice) => {
  use(device);
  expect(await device.backup.sync()).toBe(true);
};

/** Moves the tablet to the phone's backup. */
async function join(): Promise<void> {
  await syncOn(phone);
  const account = await phone.backup.getCredentials();
  use(tablet);
  expect(await tablet.backup.manuallySetCredentials(account?.username ?? '', account?.password ?? '')).toBe(
    true,
  );
}

test('two people stay two when their backups become one, and one plays on both devices', async () => {
  answer('france');
  use(tablet);
  answer('france');
  answer('italy');
  await join();
  expect(names()).toEqual(['Ada', 'Bo']);
  expect([count('france'), count('italy')]).toEqual([1, 1]);
  choose('Ada');
  answer('france');
  answer('italy');
  await syncOn(tablet);
  await syncOn(phone);
  expect(names()).toEqual(['Ada', 'Bo']);
  expect([count('france'), count('italy')]).toEqual([2, 1]);
});

test('a milestone for a streak that has ended comes along', async () => {
  const now = Date.now();
  for (const day of [9, 8, 7]) {
    setClock(now - day * DAY);
    recordRoundCompletion(ENGAGEMENT_MODE.LEARN);
  }
  resetClock();
  const earned = UserMilestone.getEarnedIds(User.getCurrentId());
  expect(earned).toContain('streak_3');
  await join();
  choose('Ada');
  expect(UserMilestone.getEarnedIds(User.getCurrentId())).toEqual(earned);
});

describe('what the player decides stays', () => {
  const europe = () => UserdataCategory.getForCategoryId(EUROPE_ID, false);
  const learnEurope = () => {
    for (const { uuid } of getCategory(EUROPE_ID).locations.slice(0, 12)) answer(uuid);
  };

  test('whatever another device has still to send', async () => {
    learnEurope();
    UserdataCategory.setReviewState(EUROPE_ID, User.getCurrentId(), 'muted');
    getCategory(EUROPE_ID).setIncludeDisputedLocations(true);
    await join();
    choose('Ada');
    answer('france');
    User.recordRoundCompletion(ENGAGEMENT_MODE.LEARN);
    use(phone);
    getCategory(EUROPE_ID).resetLearnMode();
    UserdataCategory.setReviewState(EUROPE_ID, User.getCurrentId(), 'active');
    getCategory(EUROPE_ID).setIncludeDisputedLocations(false);
    User.getCurrentUser()?.changeUsername('Anna');
    for (const device of [phone, tablet, phone]) await syncOn(device);
    for (const device of [phone, tablet]) {
      use(device);
      choose('Anna');
      expect([count('france'), User.getCurrentUser()?.roundsCompleted]).toEqual([0, 1]);
      const decided = { currentLevel: 1, reviewState: 'active', includeDisputedLocations: false };
      expect(europe()).toMatchObject({ ...decided, learnPercentage: 0 });
    }
  });

  test('when the reply to an upload was lost before', async () => {
    await syncOn(phone);
    setClock(Date.now() - 3 * DAY);
    learnEurope();
    answer('japan', ResultStatus.RIGHT, { categoryId: WORLD_ID });
    resetClock();
    const send = globalThis.fetch;
    vi.stubGlobal('fetch', async (address: string, options: RequestInit) => {
      await send(address, options);
      throw new Error('lost');
    });
    await phone.backup.sync();
    vi.unstubAllGlobals();
    getCategory(EUROPE_ID).resetLearnMode();
    LearnScheduleTask.deferTasksForLocations(['japan'], DAY / 1000);
    await syncOn(phone);
    expect([count('france'), count('japan'), europe()?.currentLevel]).toEqual([0, 1, 1]);
    expect(LearnScheduleTask.getDueTasksCount()).toBe(0);
  });
});

test('only a backup that was just loaded asks who plays, at home and not during a round', async () => {
  answer('france');
  DialogsManager.setAtHome(false);
  await join();
  expect(prompts).not.toHaveBeenCalled();
  DialogsManager.setAtHome(true);
  expect(prompts).toHaveBeenCalledOnce();
  User.createUser('kid', 'Kid');
  await syncOn(tablet);
  await syncOn(phone);
  expect(names()).toEqual(['Ada', 'Bo', 'Kid']);
  expect(prompts).toHaveBeenCalledOnce();
});

test('a whole school can share a tablet', async () => {
  const days = Array.from({ length: 14 }, (_, day) => `2027-03-${day + 10}`).join();
  for (let pupil = 0; pupil < 200; pupil++) {
    const userId = User.createUser(undefined, `Pupil ${pupil}`)?.uuid ?? '';
    changeProgress((database) => {
      Object.assign(User.getById(userId) ?? {}, { keptDates: days, shieldSavedDates: days });
      for (let at = 0; at < 4; at++)
        database.create(UserdataLocation, { uuid: `${userId}-${at}`, userId, combinedRepetitions: 1 });
    });
  }
  await syncOn(phone);
  // They have played for a year.
  await backend.database.query('update backup_changes set size = 1000000');
  answer('france');
  await syncOn(phone);
});

test('a profile is deleted on one device only', async () => {
  User.createUser('kid', 'Kid');
  choose('Kid');
  answer('italy');
  await join();
  use(phone);
  User.getById('kid')?.deleteUser();
  await syncOn(phone);
  await syncOn(tablet);
  choose('Kid');
  answer('italy');
  await syncOn(tablet);
  expect(count('italy')).toBe(2);
  await syncOn(phone);
  expect(names()).toEqual(['Ada', 'Bo']);
});

test('after a reset the backup brings everything back, and what was done since counts too', async () => {
  for (let round = 0; round < 50; round++) {
    answer('france');
    User.recordRoundCompletion(ENGAGEMENT_MODE.LEARN);
  }
  await join();
  use(phone);
  const { uuid } = User.getCurrentUser() ?? {};
  await reset(phone);
  User.switchUser(User.createUser(uuid)?.uuid ?? '');
  answer('france');
  User.recordRoundCompletion(ENGAGEMENT_MODE.LEARN);
  await syncOn(phone);
  await syncOn(tablet);
  for (const device of [phone, tablet]) {
    use(device);
    choose('Ada');
    expect([count('france'), User.getCurrentUser()?.roundsCompleted]).toEqual([50, 51]);
  }
});

test('a server that goes on with an older copy takes nothing from anybody', async () => {
  answer('france');
  await join();
  const { username } = (await phone.backup.getCredentials()) ?? {};
  const query = (text: string, ...values: unknown[]) =>
    backend.database.query<{ stamp: number }>(text, [username, ...values]);
  const [copy] = await query('select stamp from backup_accounts where username = $1');
  use(phone);
  answer('france');
  answer('italy');
  await syncOn(phone);
  await query('delete from backup_changes where username = $1 and stamp > $2', copy.stamp);
  await query('update backup_accounts set stamp = $2 where username = $1', copy.stamp);
  await noteGap(backend.database);

  // The tablet doesn't know what was lost, and is faster.
  use(tablet);
  choose('Ada');
  answer('france');
  await syncOn(tablet);
  await syncOn(phone);
  expect([count('france'), count('italy')]).toEqual([2, 1]);
  await syncOn(tablet);
  expect([count('france'), count('italy')]).toEqual([2, 1]);
});

test('what one process stores while another one starts counts as known', async () => {
  answer('france');
  await join();
  await backend.database.query(
    'insert into backup_gaps select min(stamp) - 1, max(stamp) + 1000 from backup_accounts',
  );
  const send = vi.fn(globalThis.fetch);
  vi.stubGlobal('fetch', send);
  for (const device of [phone, tablet, phone]) {
    await syncOn(device);
    choose('Ada');
    answer('france');
    await syncOn(device);
  }
  expect([count('france'), send.mock.calls.length]).toEqual([4, 9]);
});

test('an account that the app made comes along, closed for whoever reads the server', async () => {
  const account = { username: generateSyntheticEmail(), password: 'made up by the app' };
  const ada = User.getCurrentId();
  answer('france');
  await join();
  use(phone);
  await FirebaseManager.setCredentials(account, ada);
  await syncOn(phone);
  await syncOn(tablet);
  expect(await FirebaseManager.getCredentials(ada)).toEqual(account);
  const changes = await backend.database.query<{ content: string }>(
    `select encode(content, 'base64') as content from backup_changes where profile = $1`,
    [ada],
  );
  const texts = changes.map(({ content }) => inflateSync(Buffer.from(content, 'base64')).toString());
  expect(texts.join()).toMatch(/"account":"[^"]{80}/);
  expect(texts.join()).not.toMatch(/made up|usr_/);

  // Once the player has chosen a password, the made-up one is worth nothing.
  use(phone);
  await FirebaseManager.setCredentials({ username: 'ada@example.org', password: 'her own' }, ada);
  await syncOn(phone);
  await syncOn(tablet);
  expect(await FirebaseManager.getCredentials(ada)).toBeNull();
});

test('whoever signs out on one device stays signed in on the other, and nobody changes that', async () => {
  const ada = User.getCurrentId();
  const uid = () => User.getById(ada)?.firebaseUid;
  User.setFirebaseUid(ada, 'account');
  await join();
  expect(uid()).toBe('account');
  User.setFirebaseUid(ada, '');
  for (const [device, expected] of [
    [tablet, ''],
    [phone, 'account'],
    [tablet, ''],
  ] as const) {
    await syncOn(device);
    expect(uid()).toBe(expected);
    choose('Ada');
    User.incrementLevelsCompleted(1);
    await syncOn(device);
  }
});

test('an online account that two devices linked to two profiles stays with one of them', async () => {
  vi.spyOn(FirebaseManager, 'switchToProfile').mockImplementation(async (id) => {
    User.switchUser(id);
    return true;
  });
  for (const device of [phone, tablet]) {
    use(device);
    answer('france');
    User.setFirebaseUid(User.getCurrentId(), 'account');
  }
  await join();
  for (const device of [phone, tablet, phone, tablet]) {
    use(device);
    User.incrementLevelsCompleted(1);
    await device.backup.sync();
    expect(User.getCurrentUser()?.username).toBe('Ada');
    expect(User.getAll().items.map(({ firebaseUid }) => firebaseUid || null)).toEqual(['account', null]);
  }
});

test('joining two devices deletes no profile in which somebody has played', async () => {
  vi.spyOn(FirebaseManager, 'switchToProfile').mockResolvedValue(true);
  answer('france');
  User.setFirebaseUid(User.getCurrentId(), 'account');
  use(tablet);
  User.recordDay();
  User.setFirebaseUid(User.getCurrentId(), 'account');
  await join();
  expect(names()).toEqual(['Ada', 'Bo']);
});

test('whoever enters their name again on a new device goes on there, and the first one hears nothing of it', async () => {
  answer('france');
  User.createUser('kid', 'Kid');
  use(tablet);
  User.getCurrentUser()?.changeUsername('Ada');
  await join();
  expect([names(), User.getCurrentUser()?.username, count('france')]).toEqual([['Ada', 'Kid'], 'Ada', 1]);
  await syncOn(phone);
  expect(names()).toEqual(['Ada', 'Kid']);
});

test('a new installation goes on as the profile that the backup brings', async () => {
  answer('france');
  await syncOn(phone);
  tablet.secrets = phone.secrets;
  use(tablet);
  User.getCurrentUser()?.changeUsername('Default User');
  const said = vi.spyOn(AlertManager, 'showSuccess');
  await syncOn(tablet);
  expect([names(), count('france')]).toEqual([['Ada'], 1]);
  expect(said).toHaveBeenCalledWith('Welcome back, Ada! 1 place was restored.');
});

test('an exchange that comes due while the player moves to another backup waits for the new one', async () => {
  answer('france');
  await syncOn(phone);
  const account = await phone.backup.getCredentials();
  use(tablet);
  answer('italy');
  await tablet.backup.sync();
  const moving = tablet.backup.manuallySetCredentials(account?.username ?? '', account?.password ?? '');
  answer('spain');
  void tablet.backup.sync();
  expect(await moving).toBe(true);
  await syncOn(phone);
  choose('Bo');
  expect(['france', 'italy', 'spain'].map(count)).toEqual([0, 1, 1]);
});

test('nobody gets in with a wrong password', async () => {
  await syncOn(phone);
  const account = await phone.backup.getCredentials();
  use(tablet);
  for (const name of [account?.username ?? '', 'nobody'])
    expect(await tablet.backup.manuallySetCredentials(name, 'guessed')).toBe(false);
  expect(tablet.secrets.size).toBe(0);
});

test('while the database is away no account counts as unknown', async () => {
  await syncOn(phone);
  const account = await phone.backup.getCredentials();
  use(tablet);
  const showError = vi.spyOn(AlertManager, 'showError');
  const query = vi.spyOn(backend.database, 'query').mockRejectedValue(unavailable(new Error('away')));
  await tablet.backup.manuallySetCredentials(account?.username ?? '', account?.password ?? '');
  query.mockRestore();
  expect(showError).toHaveBeenLastCalledWith(localizedString('error_generic'));
  showError.mockRestore();
});

test('an exchange that fails changes nothing, whatever page comes instead of a reply', async () => {
  await syncOn(phone);
  const account = await phone.backup.getCredentials();
  answer('france');
  const question = vi.spyOn(AlertManager, 'showConfirm');
  const failures = [Response.error(), new Response('Not found', { status: 404 }), new Response('{}')];
  for (const failure of failures) {
    vi.stubGlobal('fetch', async () => failure);
    expect(await phone.backup.sync()).toBe(false);
  }
  // What the server still has can be deleted later.
  const [onDeleted, showError] = [vi.fn(), vi.spyOn(AlertManager, 'showError')];
  vi.stubGlobal('fetch', async () => Response.error());
  phone.backup.deleteFromCloud(onDeleted);
  await until(() => showError.mock.calls.length > 0);
  vi.unstubAllGlobals();
  expect([onDeleted.mock.calls, question.mock.calls, AppSettings.getCloudData()]).toEqual([[], [], true]);
  expect(await phone.backup.getCredentials()).toEqual(account);
  await join();
  choose('Ada');
  expect(count('france')).toBe(1);
});

test.each([true, false])(
  'a deleted backup stays deleted until a player of another device has answered: %s',
  async (isWanted) => {
    answer('france');
    await join();
    use(phone);
    await new Promise<void>((resolve) => phone.backup.deleteFromCloud(resolve));
    use(tablet);
    const account = await tablet.backup.getCredentials();
    const rows = () =>
      backend.database.query('select 1 from backup_accounts where username = $1', [account?.username]);
    answer('italy');
    const ask = vi.spyOn(AlertManager, 'showConfirm').mockReset();
    // The question survives a restart.
    for (const backup of [tablet.backup, tablet.backup, new (tablet.backup.constructor as typeof Object)()])
      expect(await (backup as typeof tablet.backup).sync()).toBe(false);
    expect([ask.mock.calls.length, AppSettings.getCloudData(), await rows()]).toEqual([2, true, []]);
    const [, , accept, refuse] = ask.mock.calls[0];
    if (isWanted) accept();
    else refuse?.();
    expect([AppSettings.getCloudData(), tablet.secrets.size]).toEqual([isWanted, 1]);
    if (isWanted) await until(async () => (await rows()).length > 0);
  },
);

test('a much-played profile travels in short requests, and rounds of many days become few', async () => {
  const places = Array.from({ length: 1800 }, (_, at) => `place ${at}`);
  const learn = (ids: readonly string[], combinedRepetitions: number) =>
    changeProgress(() => {
      for (const id of ids)
        Object.assign(UserdataLocation.getForLocation(id) ?? {}, {
          combinedRepetitions,
          lastSource: 'local',
        });
    });
  const lengths: number[] = [];
  const send = globalThis.fetch;
  vi.stubGlobal('fetch', async (address: string, options: RequestInit) => {
    const reply = await send(address, options);
    lengths.push(String(options.body).length, (await reply.clone().text()).length);
    return reply;
  });
  learn(places, 1);
  await join();
  for (let day = 0; day < 50; day++) {
    use(phone);
    learn(places.slice(day, day + 10), day + 2);
    await syncOn(phone);
    // It knows the first changes, but not those that have been joined since.
    if (day === 5) await syncOn(tablet);
  }
  const third = await openDevice(phone.secrets);
  const results: string[] = [];
  for (const device of [phone, tablet, third]) {
    await syncOn(device);
    choose('Ada');
    results.push(places.map(count).join());
  }
  expect(new Set(results).size).toBe(1);
  expect(results[0]).toMatch(/^2,3,4/);
  expect(Math.max(...lengths)).toBeLessThan(1_000_000);
  const { username } = (await phone.backup.getCredentials()) ?? {};
  const rows = await backend.database.query('select 1 from backup_changes where username = $1', [username]);
  expect(rows.length).toBeLessThan(45);
});
