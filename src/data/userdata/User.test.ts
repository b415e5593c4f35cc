import type { BackupProfile } from '@shared/records/backup';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { GameMode } from '@/core/enumerations';
import { AppSettings } from '@/core/settings/AppSettings';
import { askServer, resetClock, setClock } from '@/platform/clock';
import type { DataClass, DataRecord } from '@/platform/database';
import type { DailySessionSnapshot } from '@/store/dailyChallengeReducer';
import { store } from '@/store/store';
import { userdataClasses } from '../DatabaseManager';
import { changeProgress, progressRecords } from '../databases';
import { dataHooks, registerDataHooks } from '../hooks';
import { recordDay, recordRoundCompletion } from '../recordRoundCompletion';
import { ENGAGEMENT_MODE } from '../rules/milestones';
import { QVStaticCategory } from '../static/QVStaticCategory';
import { answer, at } from '../testing/answer';
import { EUROPE_ID, openFixture } from '../testing/fixture';
import { collectBackup, confirmBackup, takeBackup } from './exchange';
import { Score } from './Score';
import { User } from './User';
import { UserdataCategory } from './UserdataCategory';
import { UserdataLocation } from './UserdataLocation';
import { UserMilestone } from './UserMilestone';

const defaults = { ...dataHooks };

beforeEach(async () => {
  await openFixture();
  AppSettings.resetCurrentUserID();
});
afterEach(() => {
  registerDataHooks(defaults);
  resetClock();
  vi.useRealTimers();
});

const allRecords = () =>
  userdataClasses().flatMap((Class: DataClass<DataRecord>) => progressRecords(Class).items);
const ticks = () => store.getState().app.userProfileTick;

describe('the current profile', () => {
  test('is made when there is none', () => {
    const before = ticks();
    const user = User.getCurrentUser();
    expect(user).toMatchObject({ username: 'Default User', isBlank: true });
    expect(User.getCurrentUser()).toBe(user);
    expect([AppSettings.getCurrentUserID(), ticks()]).toEqual([user?.uuid, before + 1]);
    expect(user?.uuid).toHaveLength(36);
  });

  test('keeps a stored id that has no record yet', () => {
    AppSettings.setCurrentUserID('restored');
    expect(User.getCurrentId()).toBe('restored');
    expect(User.getAll()).toHaveLength(0);
    expect(User.getCurrentUser()?.username).toBe('User 1');
  });

  test('passes on to the next one by name when it is deleted, and nothing of it stays', () => {
    User.createUser('b', 'Bea');
    User.createUser('a', 'Al');
    expect(User.getCurrentUser()?.username).toBe('Al');
    answer('france');
    AppSettings.setDailySession('a', { date: '2031-05-09' } as DailySessionSnapshot);
    User.getById('a')?.deleteUser();
    expect(AppSettings.getCurrentUserID()).toBe('b');
    expect(allRecords()).toEqual([User.getById('b')]);
    expect([AppSettings.getDailySession('a'), AppSettings.getDeletedProfiles()]).toEqual([null, ['a']]);
  });
});

test('a profile is pristine until something would be lost with it', () => {
  const user = User.getCurrentUser();
  UserdataLocation.getForLocation('france');
  expect(user?.isPristine()).toBe(true);
  Score.create('countries', 3, 100);
  expect([user?.isPristine(), user?.hasUserdata()]).toEqual([false, false]);
  answer('france');
  expect(user?.hasUserdata()).toBe(true);
});

test('an introduction is shown once for each kind of round', () => {
  const asked = [GameMode.LEARN, GameMode.LEARN, GameMode.PLAY, GameMode.LOCAL_MULTIPLAYER];
  expect(asked.map((mode) => User.shouldShowIntro(mode))).toEqual([true, false, true, false]);
});

describe('a finished round', () => {
  test('is booked, and what it earned is celebrated a moment later', () => {
    vi.useFakeTimers();
    const showPendingCelebrations = vi.fn();
    registerDataHooks({ showPendingCelebrations });
    recordRoundCompletion(ENGAGEMENT_MODE.LEARN);
    expect(User.getCurrentUser()).toMatchObject({ roundsCompleted: 1, modesPlayed: 'learn' });
    expect(UserMilestone.getEarnedIds(User.getCurrentId())).toEqual(['first_round']);
    vi.advanceTimersByTime(799);
    expect(showPendingCelebrations).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(showPendingCelebrations).toHaveBeenCalledOnce();
  });

  test('leaves three milestones to celebrate at most', () => {
    User.getCurrentUser();
    User.incrementLevelsCompleted(10);
    User.incrementLevelsCompleted(-2);
    expect(User.recordRoundCompletion(ENGAGEMENT_MODE.DAILY)?.newlyEarnedIds).toEqual([
      'first_round',
      'first_level',
      'first_daily',
      'levels_10',
    ]);
    const uncelebrated = UserMilestone.getUncelebrated(User.getCurrentId());
    expect(uncelebrated.items.map(({ milestoneId }) => milestoneId)).toEqual([
      'first_round',
      'first_level',
      'first_daily',
    ]);
    UserMilestone.markCelebrated(uncelebrated.items[0].uuid);
    expect(uncelebrated).toHaveLength(2);
  });
});

/** The days of a month from one to another. */
const listDays = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, i) => `2031-05-${String(from + i).padStart(2, '0')}`);

describe('the first answer of a day', () => {
  const play = (time: string) => {
    setClock(at(time));
    recordDay();
  };

  test('keeps the streak at once, and so does the end of a round, even of one without an answer', () => {
    play('2031-05-08 20:00');
    play('2031-05-09 23:59');
    expect(User.getCurrentUser()).toMatchObject({ keptDates: '2031-05-08,2031-05-09' });
    setClock(at('2031-05-10 00:10'));
    recordRoundCompletion(ENGAGEMENT_MODE.REVEAL);
    expect(User.getCurrentUser()).toMatchObject({
      currentEngagementStreak: 3,
      keptDates: '2031-05-08,2031-05-09,2031-05-10',
    });
    expect(UserMilestone.getEarnedIds(User.getCurrentId())).toContain('streak_3');
  });

  test('uses the shield after a missed day when its date is certain, and lists stay short', async () => {
    const saved: number[] = [];
    registerDataHooks({ queueShieldSave: (streak) => saved.push(streak) });
    for (const day of [...listDays(1, 18), '2031-05-20']) play(`${day} 20:00`);
    const user = User.getCurrentUser();
    expect(user).toMatchObject({ streakShieldAvailable: true, shieldSavedDates: '' });
    expect([user?.getStreak(), saved]).toEqual([19, []]);

    const time = at('2031-05-21 20:00');
    const reply = new Response('', { headers: { Date: new Date(time).toUTCString() } });
    vi.stubGlobal('fetch', async () => reply);
    setClock(time);
    await askServer('/api');
    vi.unstubAllGlobals();
    recordDay();
    expect(user).toMatchObject({ streakShieldAvailable: false, shieldSavedDates: '2031-05-19' });
    expect(saved).toEqual([20]);
    expect(user?.keptDates?.split(',')).toEqual([...listDays(7, 18), '2031-05-20', '2031-05-21']);
  });

  test('goes on after an evening flight that skips a date, but not after a missed day', () => {
    const playIn = (zone: string, time: string) => {
      vi.stubEnv('TZ', zone);
      play(time);
    };
    playIn('America/Los_Angeles', '2031-05-09 19:00');
    playIn('America/Los_Angeles', '2031-05-10 19:00');
    playIn('Pacific/Auckland', '2031-05-12 20:00');
    expect(User.getCurrentUser()?.getStreak()).toBe(3);
    playIn('America/Los_Angeles', '2031-05-12 21:00');
    playIn('America/Los_Angeles', '2031-05-13 21:00');
    expect(User.getCurrentUser()?.getStreak()).toBe(4);
    playIn('America/Los_Angeles', '2031-05-15 21:00');
    expect(User.getCurrentUser()?.getStreak()).toBe(1);
    vi.unstubAllEnvs();
  });

  test.each([
    ['a day with a date that was a year ahead', ['2032-05-09', '2031-05-09'], 9],
    ['evenings with dates that have come by now', ['2031-05-10', '2031-05-11', '2031-05-10'], 10],
    ['a missed day, which a shield saves', ['2031-05-09'], 8],
    ['two missed days', ['2031-05-10', '2031-05-11'], 2],
    ['two missed days and many without a network', listDays(10, 25), 16],
  ])('counts after a streak of a week and %s', (_, days, streak) => {
    for (const day of [...listDays(1, 7), ...days]) play(`${day} 20:00`);
    expect(User.getCurrentUser()?.getStreak()).toBe(streak);
  });
});

describe('the backup', () => {
  const row = (values: object) => ({ uuid: 'a', lastSource: 'cloud', ...values });

  test('gets what was done, but no blank records', () => {
    const id = User.getCurrentId();
    UserdataLocation.getForLocation('italy');
    expect([User.getSyncItems(), UserdataLocation.getSyncItems(id)]).toEqual([null, null]);
    answer('france');
    expect(Object.keys(UserdataLocation.getSyncItems(id) ?? {})).toEqual([`${id}-france`]);
  });

  test.each<[what: string, kind: keyof BackupProfile, act: () => void]>([
    ['an answer', 'locations', () => answer('france')],
    [
      'a place that is asked in another game',
      'locations',
      () => UserdataLocation.recordLastPlayedForLocationId('france'),
    ],
    ['a distance', 'categories', () => UserdataCategory.recordAnswerForCategoryId(EUROPE_ID, 100)],
    ['a muted category', 'categories', () => UserdataCategory.setReviewState(EUROPE_ID, 'me', 'muted')],
    ['a kept day', 'user', () => void User.recordDay()],
    ['a finished round', 'user', () => void User.recordRoundCompletion(ENGAGEMENT_MODE.PLAY)],
    ['a score', 'scores', () => Score.create(EUROPE_ID, 3, 100)],
  ])('gets %s, also when it knows the record already, and only for its profile', (_, kind, act) => {
    for (const profile of ['other', 'me']) {
      User.switchUser(User.createUser(profile, profile)?.uuid ?? '');
      answer('france');
      UserdataCategory.recordAnswerForCategoryId(EUROPE_ID, 50);
    }
    changeProgress(() => {
      for (const Class of [User, UserdataLocation, UserdataCategory])
        for (const record of Class.getAll()) record.lastSource = 'cloud';
    });
    expect(collectBackup()).toEqual({});
    act();
    const sent = collectBackup();
    expect(Object.keys(sent)).toEqual(['me']);
    expect(sent.me).toHaveProperty(kind);
  });

  test('never takes back what the player did since it was sent, and gets it next', () => {
    AppSettings.setCurrentUserID('me');
    User.getCurrentUser();
    answer('france');
    answer('italy');
    const sent = collectBackup();
    answer('france');
    confirmBackup(sent);
    expect(Object.keys(collectBackup().me.locations ?? {})).toEqual(['me-france']);
    for (const item of Object.values(sent.me.locations ?? {}))
      UserdataLocation.updateFromRemote({ ...item, combinedScore: 20, lastSource: 'cloud' });
    expect(UserdataLocation.getForLocation('france')?.combinedScore).toBe(13);
    expect(UserdataLocation.getForLocation('italy')?.combinedScore).toBe(20);
  });

  test('hears of a reset', () => {
    AppSettings.setCurrentUserID('me');
    User.getCurrentUser();
    for (const id of ['germany', 'france', 'spain', 'italy', 'poland']) answer(id);
    confirmBackup(collectBackup());
    QVStaticCategory.getDefault()?.resetLearnMode();
    expect(collectBackup().me.categories).toHaveProperty(`me-${EUROPE_ID}`);
  });

  test('leaves nothing of a profile that is deleted while a long reply is being stored', async () => {
    User.createUser('kid', 'Kid');
    const rows = Array.from({ length: 300 }, (_, at) => ({ uuid: `kid-${at}`, userId: 'kid', distance: 1 }));
    const scores = Object.fromEntries(rows.map((row) => [row.uuid, row]));
    const taking = takeBackup({ kid: { scores } });
    expect(Score.getAll().length).toBeGreaterThan(0);
    User.getById('kid')?.deleteUser();
    await taking;
    expect(Score.getAll()).toHaveLength(0);
  });

  test('celebrates nothing that the player reached on another device', () => {
    User.updateFromRemote(row({ roundsCompleted: 9, modesPlayed: 'learn' }));
    User.switchUser('a');
    expect(User.recordRoundCompletion(ENGAGEMENT_MODE.LEARN)?.newlyEarnedIds).toEqual(['rounds_10']);
    const uncelebrated = UserMilestone.getUncelebrated('a').items;
    expect(uncelebrated.map(({ milestoneId }) => milestoneId)).toEqual(['rounds_10']);
  });

  test('fills a blank profile and ignores what it can not read', () => {
    User.updateFromRemote({
      uuid: User.getCurrentId(),
      username: 'Ada',
      birthday: '2001-02-03T00:00:00.000Z',
      roundsCompleted: 'many',
      unknown: 1,
      lastSource: 'cloud',
    });
    expect(User.getCurrentUser()).toMatchObject({ username: 'Ada', roundsCompleted: 0 });
    expect(User.getCurrentUser()?.birthday).toEqual(new Date('2001-02-03'));
    expect(User.updateFromRemote(null)).toBeNull();
  });

  test('moves a cloud account to the profile that brings it', () => {
    User.createUser('b', 'Bea');
    User.setFirebaseUid('b', 'account');
    const before = ticks();
    expect(User.updateFromRemote(row({ username: 'Al', firebaseUid: 'account' }))).toEqual({
      firebaseUid: 'account',
      claimantUuid: 'a',
      previousHolderUuid: 'b',
    });
    expect([User.getByFirebaseUid('account')?.uuid, User.getById('b')?.firebaseUid]).toEqual(['a', null]);
    expect(ticks()).toBe(before + 1);
    expect(User.updateFromRemote(row({ firebaseUid: 'other' }))).toBeNull();
    expect(User.getById('a')?.firebaseUid).toBe('account');
  });
});
