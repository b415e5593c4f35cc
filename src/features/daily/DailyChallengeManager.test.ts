// @vitest-environment happy-dom
import type { DailyManifestRecord } from '@shared/records/daily';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { openProgress } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import { resetClock, setClock } from '@/platform/clock';
import { keyValueStore } from '@/platform/keyValueStore';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { openCloud } from '@/services/openCloud';
import { ACTION } from '@/store/dailyChallengeReducer';
import { store } from '@/store/store';
import { DailyChallenge } from './DailyChallengeManager';

vi.mock('@/services/openCloud');

const DAY = '2031-05-09';
const NEXT_DAY = '2031-05-10';
const MORNING = Date.parse(`${DAY}T08:00:00Z`);
const record: DailyManifestRecord = {
  targets: [10, 20, 30].map((lat) => ({
    locationId: `${lat}`,
    coordinates: { lat, lon: 0 },
    localizedPrompt: { en: `Place ${lat}` },
  })),
};

const ADA = { profileId: 'ada', hasAccount: true };
const BO = { profileId: 'bo', hasAccount: false };
/** Starts the app again, at first without a network. */
const restart = () => {
  store.dispatch({ type: ACTION.SESSION_RESET });
  vi.mocked(openCloud).mockRejectedValue(new Error('offline'));
  manager = new DailyChallenge();
};

const manifest = {
  date: DAY,
  targets: record.targets.map((target) => ({
    ...target,
    coordinates: { latitude: target.coordinates.lat, longitude: 0 },
  })),
};

const daily = () => store.getState().dailyChallenge;
let time: number;
let manager: DailyChallenge;
let call: ReturnType<typeof vi.fn>;

const pass = (ms: number) => {
  time += ms;
  vi.advanceTimersByTime(ms);
};
const tap = (lat: number, ms: number) =>
  manager.placeProvisionalTap({
    lat,
    lon: 0,
    msSinceQuestionStart: ms,
    msToCommit: ms,
    kind: 'committed',
  });
/** Answers the open question right and continues. */
const answer = () => {
  if (daily().sessionStatus !== 'tapping') manager.beginTapping();
  tap(10 * (daily().currentQuestionIdx + 1), 1000);
  manager.confirmTap({ msToCommit: 2000 });
  manager.nextQuestion();
};

beforeEach(async () => {
  await openProgress();
  vi.useFakeTimers();
  time = MORNING;
  setClock(() => time);
  call = vi.fn(async () => ({ authoritativeScore: 2800, rank: 3 }));
  vi.mocked(openCloud).mockResolvedValue({
    documents: { get: async () => record, query: async () => [] },
    call,
  } as never);
  vi.spyOn(FirebaseManager, 'getUserId').mockReturnValue('ada');
  SettingsManager.setValue('SPEED_MODE', false);
  SettingsManager.setValue('DAILY_CHALLENGE_SESSIONS', {});
  manager = new DailyChallenge();
  manager.followPlayer('ada', ADA);
  await manager.resetOnLogout();
  manager.beginOnMount();
  manager.beginTapping();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  resetClock();
});

test('a confirmed answer keeps the time of its tap and of its confirmation', () => {
  tap(10, 4000);
  expect(daily()).toMatchObject({ provisionalTap: { lat: 10 }, taps: [] });
  manager.confirmTap({ msToCommit: 6500 });
  expect(daily()).toMatchObject({
    sessionStatus: 'revealing',
    provisionalTap: null,
    taps: [{ idx: 0, msSinceQuestionStart: 4000, msToCommit: 6500 }],
    localScores: [{ score: 870 }],
  });
});

test('in speed mode the last of several quick taps is the answer', () => {
  SettingsManager.setValue('SPEED_MODE', true);
  tap(50, 1000);
  pass(100);
  tap(10, 1100);
  pass(249);
  expect(daily().taps).toEqual([]);
  pass(1);
  expect(daily().taps).toMatchObject([{ lat: 10, msToCommit: 1100 }]);
});

test('the clock takes the pin that stands, or none, and a question one answer', () => {
  tap(10, 14_900);
  manager.handleQuestionTimeout();
  manager.handleQuestionTimeout();
  manager.nextQuestion();
  manager.beginTapping();
  manager.handleQuestionTimeout();
  expect(daily().taps).toMatchObject([
    { lat: 10, msToCommit: 15_000, kind: 'committed' },
    { lat: 0, lon: 0, msToCommit: 15_000, kind: 'no-tap-timeout' },
  ]);
});

test('only a tap keeps the streak, not a question whose time ran out', () => {
  manager.handleQuestionTimeout();
  manager.nextQuestion();
  expect(User.getCurrentUser()?.isDayKept()).toBe(false);
  answer();
  expect(User.getCurrentUser()?.isDayKept()).toBe(true);
});

test('a question that was left goes on where its clock stood, also after a restart', async () => {
  pass(6000);
  manager.leave();
  pass(3_600_000);
  restart();
  manager.followPlayer(null, ADA);
  store.dispatch({ type: ACTION.MANIFEST_LOADED, payload: { manifest } });
  manager.beginOnMount();
  expect(daily().sessionStatus).toBe('countdown');
  manager.beginTapping();
  expect(time - Number(daily().questionStartedAt)).toBe(6000);
});

test('the result and the week stand there after a restart, and the next day, also without a network', async () => {
  for (let question = 0; question < 3; question++) answer();
  await expect.poll(() => daily().sessionStatus).toBe('done');
  restart();
  manager.followPlayer('ada', ADA);
  expect(daily()).toMatchObject({ sessionStatus: 'done', todayHistory: { score: 2800, rank: 3 } });
  time = Date.parse(`${NEXT_DAY}T08:00:00Z`);
  restart();
  manager.followPlayer('ada', ADA);
  expect(daily()).toMatchObject({ sessionStatus: 'idle', todayHistory: null, weekHistory: [{ date: DAY }] });
});

test('each profile has a day of its own, which ends with its account', () => {
  answer();
  manager.followPlayer(null, BO);
  expect(daily()).toMatchObject({ sessionStatus: 'idle', taps: [], manifest: { date: DAY } });
  // Without a network the account counts as signed out for the moment.
  manager.followPlayer(null, ADA);
  manager.followPlayer('ada', ADA);
  expect(daily().taps).toHaveLength(1);
  manager.followPlayer(null, { ...ADA, hasAccount: false });
  expect(daily().taps).toEqual([]);
  manager.followPlayer(null, BO);
  manager.followPlayer(null, ADA);
  expect(daily().taps).toEqual([]);
});

test('a day belongs to the account that played it, also when another one follows at once', () => {
  answer();
  manager.followPlayer('other', ADA);
  expect(daily().taps).toEqual([]);
});

test('answers whose reply was lost with the app are sent again after a restart', async () => {
  call.mockReturnValueOnce(new Promise(() => {}));
  for (let question = 0; question < 3; question++) answer();
  await expect.poll(() => call).toHaveBeenCalledOnce();
  // The session is stored with the week while the answers are on their way.
  await manager.loadWeekHistory();
  const cloud = await openCloud();
  restart();
  manager.followPlayer('ada', ADA);
  store.dispatch({ type: ACTION.MANIFEST_LOADED, payload: { manifest } });
  vi.mocked(openCloud).mockResolvedValue(cloud);
  manager.submitFromBanner();
  await expect.poll(() => daily().sessionStatus).toBe('done');
  expect(call).toHaveBeenCalledTimes(2);
});

test('questions that could not be loaded are loaded as soon as the day is looked at again', async () => {
  const cloud = await openCloud();
  restart();
  await manager.loadManifest();
  expect(daily()).toMatchObject({ manifestStatus: 'error', manifest: null });
  vi.mocked(openCloud).mockResolvedValue(cloud);
  manager.ensureCurrentDay();
  await expect.poll(daily).toMatchObject({ manifestStatus: 'ready', manifest: { date: DAY } });
});

test('a session that an older version kept belongs to the current profile', async () => {
  SettingsManager.setValue('CURRENT_USER_ID', 'bo');
  const session = { date: DAY, taps: [], localScores: [], sessionStatus: 'reading', currentQuestionIdx: 2 };
  await keyValueStore.write('dailyChallenge:session', JSON.stringify(session));
  await manager.takeOldSession();
  manager.followPlayer(null, BO);
  expect(daily().currentQuestionIdx).toBe(2);
  expect(await keyValueStore.read('dailyChallenge:session')).toBeNull();
});

test('the whole day is sent once, and an earlier result counts as one', async () => {
  answer();
  answer();
  manager.submitFromBanner();
  call.mockRejectedValueOnce({ code: 'functions/internal' });
  answer();
  manager.nextQuestion();
  await expect.poll(daily).toMatchObject({ submissionError: 'internal' });
  expect(call).toHaveBeenCalledOnce();
  call.mockRejectedValueOnce({ code: 'already-exists', details: { authoritativeScore: 900, rank: 8 } });
  await manager.retrySubmit();
  expect(daily()).toMatchObject({ sessionStatus: 'done', serverResult: { rank: 8 } });
  manager.submitFromBanner();
  expect(call).toHaveBeenCalledTimes(2);
});

test('who is at it at midnight finishes the old day, and has half an hour for it', async () => {
  answer();
  time = Date.parse(`${NEXT_DAY}T00:01:00Z`);
  manager.ensureCurrentDay();
  answer();
  answer();
  await expect.poll(() => daily().sessionStatus).toBe('done');
  expect(call).toHaveBeenCalledWith('submitDaily', expect.objectContaining({ date: DAY }));
  manager.leave();
  await expect.poll(() => daily().manifest?.date).toBe(NEXT_DAY);

  manager.beginOnMount();
  time = Date.parse(`${NEXT_DAY}T00:31:00Z`) + 86_400_000;
  manager.ensureCurrentDay();
  expect(daily()).toMatchObject({ sessionStatus: 'idle', taps: [] });
});

test.each([
  ['00:05', DAY, 1],
  ['00:31', NEXT_DAY, 0],
])('a day that was begun is found after a restart at %s if it can be finished', async (clock, date, taps) => {
  answer();
  manager.pauseTapping();
  time = Date.parse(`${NEXT_DAY}T${clock}:00Z`);
  store.dispatch({ type: ACTION.SESSION_RESET });
  manager = new DailyChallenge();
  manager.followPlayer(null, ADA);
  const loaded = manager.loadManifest();
  manager.restoreSession();
  await loaded;
  expect(daily().taps).toHaveLength(taps);
  expect(daily().manifest?.date).toBe(date);
  manager.ensureCurrentDay();
  expect(daily().date).toBe(date);
});

test('a result and its board stay in sight after midnight, as long as the player looks at them', async () => {
  for (let question = 0; question < 3; question++) answer();
  await expect.poll(() => daily().sessionStatus).toBe('done');
  time = Date.parse(`${NEXT_DAY}T08:00:00Z`);
  manager.ensureCurrentDay();
  let report = (_: DailyManifestRecord) => {};
  const listen = vi.fn((_: string, listener: typeof report) => {
    report = listener;
    return stop;
  });
  const stop = vi.fn<() => void>();
  vi.mocked(openCloud).mockResolvedValue({ documents: { listen }, call } as never);
  const unfollow = manager.followBoard();
  await expect.poll(() => listen.mock.calls[0]?.[0]).toBe(`DailyChallengeData/${DAY}`);
  const entries = [{ uid: 'bo', displayName: 'Bo', score: 2900 }];
  report({ ...record, leaderboard: { entries } });
  expect(daily()).toMatchObject({ sessionStatus: 'done', manifest: { date: DAY, leaderboard: { entries } } });
  unfollow();
  expect(stop).toHaveBeenCalled();
  // A player who leaves before the connection is there.
  manager.followBoard()();
  await vi.advanceTimersByTimeAsync(0);
  expect(listen).toHaveBeenCalledOnce();
});

test('a rank beyond the listed ones is asked for again', async () => {
  call.mockResolvedValueOnce({ authoritativeScore: 2800, rank: 150 });
  for (let question = 0; question < 3; question++) answer();
  await expect.poll(() => daily().todayHistory?.rank).toBe(150);
  call.mockRejectedValueOnce({ code: 'already-exists', details: { authoritativeScore: 2800, rank: 400 } });
  void manager.refreshRank();
  await expect.poll(() => daily().todayHistory?.rank).toBe(400);
});

test('a reply that comes after midnight leaves the new day alone', async () => {
  let reply = (_: object) => {};
  call.mockReturnValueOnce(new Promise((resolve) => (reply = resolve)));
  for (let question = 0; question < 3; question++) answer();
  expect(daily().sessionStatus).toBe('submitting');
  time = Date.parse(`${NEXT_DAY}T00:01:00Z`);
  manager.leave();
  await expect.poll(() => call).toHaveBeenCalled();
  reply({ authoritativeScore: 2800, rank: 1 });
  await expect.poll(() => daily().manifest?.date).toBe(NEXT_DAY);
  expect(daily()).toMatchObject({ sessionStatus: 'idle', serverResult: null, taps: [] });
});

test('the questions of yesterday never replace those of today, however late they come', async () => {
  const replies: Record<string, () => void> = {};
  const get = (path: string) =>
    new Promise((resolve) => (replies[path.slice(-DAY.length)] = () => resolve(record)));
  vi.mocked(openCloud).mockResolvedValue({ documents: { get, query: async () => [] }, call } as never);
  const loadings = [DAY, NEXT_DAY].map((day) => {
    time = Date.parse(`${day}T08:00:00Z`);
    return manager.loadManifest();
  });
  await vi.advanceTimersByTimeAsync(0);
  for (const day of [NEXT_DAY, DAY]) replies[day]();
  await Promise.all(loadings);
  expect(daily()).toMatchObject({ date: NEXT_DAY, manifest: { date: NEXT_DAY } });
});

test('a result that arrives only the next morning keeps nobody from playing the new day', async () => {
  let reply = (_: object) => {};
  const get = async (path: string) =>
    path.includes('ada') ? new Promise((resolve) => (reply = resolve)) : record;
  vi.mocked(openCloud).mockResolvedValue({ documents: { get, query: async () => [] }, call } as never);
  const loading = manager.loadTodayHistory();
  await vi.advanceTimersByTimeAsync(0);
  const late = reply;
  time = Date.parse(`${NEXT_DAY}T08:00:00Z`);
  manager.leave();
  await expect.poll(() => daily().manifest?.date).toBe(NEXT_DAY);
  late({ score: 2800, msTotal: 9000, rank: 2 });
  await loading;
  expect(daily()).toMatchObject({ date: NEXT_DAY, sessionStatus: 'idle', todayHistory: null });
});

test('a result from another device that comes late leaves the running questions alone', async () => {
  answer();
  manager.beginTapping();
  const get = async () => ({ score: 2800, msTotal: 9000, rank: 2 });
  vi.mocked(openCloud).mockResolvedValue({ documents: { get }, call } as never);
  await manager.loadTodayHistory();
  expect(daily()).toMatchObject({
    sessionStatus: 'tapping',
    currentQuestionIdx: 1,
    todayHistory: { rank: 2 },
  });
});

test('replies that are about the last player leave the next one alone', async () => {
  let replyToSubmission = (_: object) => {};
  call.mockReturnValueOnce(new Promise((resolve) => (replyToSubmission = resolve)));
  for (let question = 0; question < 3; question++) answer();
  let replyToQuestion = (_: object) => {};
  const get = async (path: string) =>
    path.includes('ada') ? new Promise((resolve) => (replyToQuestion = resolve)) : record;
  vi.mocked(openCloud).mockResolvedValue({ documents: { get }, call } as never);
  const loading = manager.loadTodayHistory();
  await expect.poll(() => call).toHaveBeenCalled();

  vi.mocked(FirebaseManager.getUserId).mockReturnValue('bo');
  await manager.resetOnLogout();
  replyToSubmission({ authoritativeScore: 2800, rank: 1 });
  replyToQuestion({ score: 2800, msTotal: 9000 });
  await loading;
  await vi.advanceTimersByTimeAsync(0);
  expect(daily()).toMatchObject({ sessionStatus: 'idle', serverResult: null, todayHistory: null });
});

test('a reply that comes after a change of profiles counts for nobody else', async () => {
  let reply = (_: object) => {};
  call.mockReturnValueOnce(new Promise((resolve) => (reply = resolve)));
  for (let question = 0; question < 3; question++) answer();
  await expect.poll(() => call).toHaveBeenCalled();
  User.switchUser(User.createUser('bo', 'Bo')?.uuid ?? '');
  manager.followPlayer(null, BO);
  reply({ authoritativeScore: 2800, rank: 1 });
  await vi.advanceTimersByTimeAsync(0);
  expect(User.getCurrentUser()).toMatchObject({ uuid: 'bo', dailiesCompleted: 0, roundsCompleted: 0 });
});

test('the leaderboard shows the new name of a player who has just played', async () => {
  for (let question = 0; question < 3; question++) answer();
  await expect.poll(() => daily().sessionStatus).toBe('done');
  for (const name of [null, 'Ada', 'Ada']) manager.followName(name);
  call.mockClear();
  manager.followName('Countess');
  await expect.poll(() => call.mock.calls).toEqual([['setDailyDisplayName', { date: DAY }]]);
});

test('a player whom others push off the leaderboard learns the new rank', async () => {
  for (let question = 0; question < 3; question++) answer();
  await expect.poll(() => daily().todayHistory?.rank).toBe(3);
  const entries = Array.from({ length: 100 }, (_, at) => ({ uid: `${at}`, displayName: '', score: 2900 }));
  const listen = (_: string, report: (day: DailyManifestRecord) => void) => {
    report({ ...record, leaderboard: { entries } });
    return () => {};
  };
  vi.mocked(openCloud).mockResolvedValue({ documents: { listen }, call } as never);
  call.mockRejectedValueOnce({ code: 'already-exists', details: { authoritativeScore: 2800, rank: 140 } });
  manager.followBoard();
  await vi.advanceTimersByTimeAsync(0);
  expect(daily().todayHistory?.rank).toBe(140);
});

test('a clock that is set back during a question gives neither negative times nor more time', () => {
  time -= 3_600_000;
  manager.pauseTapping();
  manager.beginTapping();
  expect(daily().questionStartedAt).toBe(time);
  tap(10, -3_600_000);
  manager.confirmTap({ msToCommit: -3_599_000 });
  expect(daily()).toMatchObject({
    taps: [{ msSinceQuestionStart: 0, msToCommit: 0 }],
    localScores: [{ score: 1000 }],
  });
});

test('answers that are on their way never bring back the day that has ended', async () => {
  call.mockReturnValueOnce(new Promise(() => {}));
  for (let question = 0; question < 3; question++) answer();
  await expect.poll(() => call).toHaveBeenCalled();
  time = Date.parse(`${NEXT_DAY}T00:01:00Z`);
  // No history arrives: the player had no account before, or the network is bad.
  const query = () => Promise.reject(new Error('offline'));
  vi.mocked(openCloud).mockResolvedValue({ documents: { get: async () => record, query }, call } as never);
  manager.leave();
  await expect.poll(() => daily().manifest?.date).toBe(NEXT_DAY);
  manager.ensureCurrentDay();
  expect(daily().date).toBe(NEXT_DAY);
});

test('a result that is confirmed only after the day has ended appears in the week', async () => {
  let reply = (_: object) => {};
  call.mockReturnValueOnce(new Promise((resolve) => (reply = resolve)));
  for (let question = 0; question < 3; question++) answer();
  await expect.poll(() => call).toHaveBeenCalled();
  time = Date.parse(`${NEXT_DAY}T00:01:00Z`);
  manager.leave();
  await expect.poll(() => daily().weekHistory).toEqual([]);
  const query = async () => [{ id: DAY, data: { score: 2800, rank: 1 } }];
  vi.mocked(openCloud).mockResolvedValue({ documents: { get: async () => null, query }, call } as never);
  reply({ authoritativeScore: 2800, rank: 1 });
  await expect.poll(() => daily().weekHistory).toEqual([{ date: DAY, score: 2800, rank: 1 }]);
});

test('a profile that finishes yesterday gets its questions, and the next profile those of today', async () => {
  answer();
  time = Date.parse(`${NEXT_DAY}T00:05:00Z`);
  manager.followPlayer(null, BO);
  await expect.poll(() => daily().manifest?.date).toBe(NEXT_DAY);
  manager.followPlayer('ada', ADA);
  await expect.poll(() => daily().manifest?.date).toBe(DAY);
  expect(daily()).toMatchObject({ date: DAY, currentQuestionIdx: 1 });
});

test('answers are never sent with the account of the next profile', async () => {
  vi.mocked(FirebaseManager.getUserId).mockReturnValue(null);
  let make = (_: boolean) => {};
  vi.spyOn(FirebaseManager, 'createAuthOnlySyntheticAccount').mockReturnValue(
    new Promise((resolve) => (make = resolve)),
  );
  for (let question = 0; question < 3; question++) answer();
  manager.followPlayer('bo', BO);
  vi.mocked(FirebaseManager.getUserId).mockReturnValue('bo');
  make(true);
  await vi.advanceTimersByTimeAsync(0);
  expect(call).not.toHaveBeenCalled();
});

test('whoever returns the next morning finds the new day, not the old result', async () => {
  for (let question = 0; question < 3; question++) answer();
  await expect.poll(() => daily().sessionStatus).toBe('done');
  time = Date.parse(`${NEXT_DAY}T00:10:00Z`);
  manager.ensureCurrentDay({ isReturning: true });
  expect(daily().sessionStatus).toBe('done');
  time = Date.parse(`${NEXT_DAY}T08:00:00Z`);
  manager.ensureCurrentDay({ isReturning: true });
  expect(daily()).toMatchObject({ date: NEXT_DAY, sessionStatus: 'idle' });
});

test('whoever returns after playing on another device finds the result, not the questions', async () => {
  await manager.resetOnLogout();
  const get = async () => ({ score: 2800, msTotal: 9000, rank: 2 });
  vi.mocked(openCloud).mockResolvedValue({ documents: { get, query: async () => [] }, call } as never);
  manager.ensureCurrentDay({ isReturning: true });
  await vi.advanceTimersByTimeAsync(0);
  expect(daily().sessionStatus).toBe('submitted-prior');
});

test('the leaderboard is followed only when the server has the answers', async () => {
  let reply = (_: object) => {};
  call.mockReturnValueOnce(new Promise((resolve) => (reply = resolve)));
  for (let question = 0; question < 3; question++) answer();
  const listen = vi.fn(() => () => {});
  vi.mocked(openCloud).mockResolvedValue({ documents: { listen }, call } as never);
  manager.followBoard();
  await vi.advanceTimersByTimeAsync(0);
  expect(listen).not.toHaveBeenCalled();
  reply({ authoritativeScore: 2800, rank: 1 });
  await expect.poll(() => daily().sessionStatus).toBe('done');
  manager.followBoard();
  await vi.advanceTimersByTimeAsync(0);
  expect(listen).toHaveBeenCalled();
});
