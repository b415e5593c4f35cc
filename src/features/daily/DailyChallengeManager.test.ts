// @vitest-environment happy-dom
import type { DailyManifestRecord } from '@shared/records/daily';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { SettingsManager } from '@/core/settings/SettingsManager';
import { openProgress } from '@/data/testing/fixture';
import { User } from '@/data/userdata/User';
import { askServer, resetClock, setClock } from '@/platform/clock';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { openCloud } from '@/services/openCloud';
import type { DailySessionStatus } from '@/store/dailyChallengeReducer';
import { store } from '@/store/store';
import { DailyChallenge } from './DailyChallengeManager';
import { keepDailyDay, showDailyDay } from './dailyDay';
import { getSummaryStats } from './summary/useSummaryStats';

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
const RESULT = { authoritativeScore: 2800, rank: 3, msTotal: 6000 };

const daily = () => store.getState().dailyChallenge;
let time: number;
let manager: DailyChallenge;
let call: ReturnType<typeof vi.fn>;
/** The days of which the server has a result, by their dates. */
let history: Record<string, object>;
let stopKeeping: () => void;

const online = () => {
  const get = async (path: string) => {
    const date = path.slice(-DAY.length);
    return path.startsWith('Users') ? (history[date] ?? null) : record;
  };
  const query = async () => Object.entries(history).map(([id, data]) => ({ id, data }));
  vi.mocked(openCloud).mockResolvedValue({ documents: { get, query }, call } as never);
};
const offline = () => vi.mocked(openCloud).mockRejectedValue({ code: 'unavailable' });
/** Starts the app again, at first without a network. */
const restart = () => {
  offline();
  manager = new DailyChallenge();
  showDailyDay('ada');
};
/** Any reply tells the server's time. */
const hearServer = async () => {
  const reply = new Response('', { headers: { Date: new Date(time).toUTCString() } });
  vi.stubGlobal('fetch', async () => reply);
  await askServer('/api');
  vi.unstubAllGlobals();
};
/** Lets replies that are there arrive. */
const settle = () => vi.advanceTimersByTimeAsync(0);
/** A reply that comes when the test calls `reply`. */
function later<T>() {
  let reply = (_: T) => {};
  const promise = new Promise<T>((resolve) => {
    reply = resolve;
  });
  return { promise, reply: (value: T) => reply(value) };
}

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

/** Answers all questions that are left. */
const finish = async (status: DailySessionStatus) => {
  for (let left = record.targets.length - daily().taps.length; left > 0; left--) answer();
  await settle();
  expect(daily().sessionStatus).toBe(status);
};

beforeEach(async () => {
  await openProgress();
  vi.useFakeTimers();
  time = MORNING;
  setClock(() => time);
  history = {};
  call = vi.fn(async () => {
    history[DAY] = { score: RESULT.authoritativeScore, rank: RESULT.rank };
    return RESULT;
  });
  online();
  vi.spyOn(FirebaseManager, 'getUserId').mockReturnValue('ada');
  SettingsManager.setValue('SPEED_MODE', false);
  SettingsManager.setValue('DAILY_CHALLENGE_SESSIONS', {});
  manager = new DailyChallenge();
  showDailyDay('ada');
  stopKeeping = keepDailyDay();
  manager.followPlayer('ada', ADA);
  await settle();
  manager.beginOnMount();
  manager.beginTapping();
});
afterEach(() => {
  stopKeeping();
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

test('a question that was left goes on where its clock stood, also after a restart without a network', () => {
  pass(6000);
  manager.leave();
  pass(3_600_000);
  restart();
  manager.beginOnMount();
  expect(daily().sessionStatus).toBe('countdown');
  manager.beginTapping();
  expect(time - Number(daily().questionStartedAt)).toBe(6000);
});

test('the result and the week stand there after a restart, and the next day, also without a network', async () => {
  await finish('done');
  restart();
  expect(daily()).toMatchObject({ sessionStatus: 'done', todayHistory: { score: 2800, rank: 3 } });
  time = Date.parse(`${NEXT_DAY}T08:00:00Z`);
  restart();
  expect(daily()).toMatchObject({ sessionStatus: 'idle', todayHistory: null, weekHistory: [{ date: DAY }] });
});

test('each profile has a day of its own, which ends with its account', () => {
  answer();
  manager.followPlayer(null, BO);
  expect(daily()).toMatchObject({ sessionStatus: 'idle', taps: [], manifest: { date: DAY } });
  // Without a network the account counts as signed out for the moment.
  manager.followPlayer(null, ADA);
  expect(daily().taps).toHaveLength(1);
  manager.followPlayer('other', ADA);
  expect(daily().taps).toEqual([]);
  manager.beginOnMount();
  answer();
  manager.followPlayer(null, { ...ADA, hasAccount: false });
  manager.followPlayer(null, BO);
  manager.followPlayer(null, ADA);
  expect(daily().taps).toEqual([]);
});

test('answers that could not be sent say why, and are sent by themselves, also after a restart', async () => {
  offline();
  await finish('submit-error');
  expect(daily().submissionError).toBe('unavailable');
  restart();
  expect(daily().sessionStatus).toBe('submit-error');
  online();
  await manager.ensureCurrentDay();
  await settle();
  expect(daily().sessionStatus).toBe('done');
  expect(call).toHaveBeenCalledWith('submitDaily', expect.objectContaining({ date: DAY }));
});

test.each([
  ['00:29', true, DAY, 0],
  ['00:31', true, NEXT_DAY, 1],
  // The device's clock may be ahead.
  ['00:31', false, DAY, 0],
])(
  'after a restart at %s, by the server: %s, the day is %s; whoever has lost a result is told',
  async (clock, isCertain, date, told) => {
    const showError = vi.spyOn(AlertManager, 'showError').mockReturnValue();
    offline();
    await finish('submit-error');
    time = Date.parse(`${NEXT_DAY}T${clock}:00Z`);
    if (isCertain) await hearServer();
    restart();
    expect([daily().date, showError.mock.calls.length]).toEqual([date, told]);
  },
);

test('without an account nothing is sent, and the player learns that', async () => {
  vi.mocked(FirebaseManager.getUserId).mockReturnValue(null);
  vi.spyOn(FirebaseManager, 'createAuthOnlySyntheticAccount').mockResolvedValue(false);
  await finish('submit-error');
  expect(daily().submissionError).toBe('unauthenticated');
  expect(call).not.toHaveBeenCalled();
});

test('the whole day is sent once; of a day that was played twice the first result counts, whole', async () => {
  answer();
  answer();
  manager.submitFromBanner();
  call.mockRejectedValueOnce({ code: 'functions/internal' });
  answer();
  manager.nextQuestion();
  await settle();
  expect(daily().submissionError).toBe('internal');
  expect(call).toHaveBeenCalledOnce();
  const perQuestion = [1, 2, 3].map((score) => ({
    score,
    distanceKm: 9,
    accuracyScore: score,
    speedBonus: 0,
  }));
  const details = { authoritativeScore: 6, rank: 8, msTotal: 44_000, perQuestion };
  call.mockRejectedValueOnce({ code: 'already-exists', details });
  await manager.retrySubmit();
  expect(getSummaryStats(daily())).toMatchObject({
    ...{ total: 6, totalSeconds: 44, totalDistanceKm: 27, localScores: perQuestion },
  });
  manager.submitFromBanner();
  expect(call).toHaveBeenCalledTimes(2);
});

test('a press on a new day waits for a result from another device, but not for long', async () => {
  manager.followPlayer('ben', ADA);
  manager.followPlayer('ada', ADA);
  vi.mocked(openCloud).mockReturnValue(new Promise(() => {}));
  const ready = vi.fn<() => void>();
  void manager.ensureCurrentDay().then(ready);
  await vi.advanceTimersByTimeAsync(1900);
  expect(ready).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(200);
  expect(ready).toHaveBeenCalled();

  online();
  history[DAY] = { score: 900, msTotal: 9000, rank: 2 };
  await manager.ensureCurrentDay();
  expect(daily().sessionStatus).toBe('submitted-prior');
});

test('a result from another device that comes late leaves the running questions alone', async () => {
  answer();
  manager.beginTapping();
  history[DAY] = { score: 900, msTotal: 9000, rank: 2 };
  await manager.loadTodayHistory();
  expect(daily()).toMatchObject({
    sessionStatus: 'tapping',
    currentQuestionIdx: 1,
    todayHistory: { rank: 2 },
  });
});

test('questions that could not be loaded are loaded as soon as the day is looked at again', async () => {
  time = Date.parse(`${NEXT_DAY}T08:00:00Z`);
  restart();
  await manager.ensureCurrentDay();
  expect(daily()).toMatchObject({ manifestStatus: 'error', manifest: null });
  online();
  await manager.ensureCurrentDay();
  expect(daily()).toMatchObject({ manifestStatus: 'ready', manifest: { date: NEXT_DAY } });
});

test('who is at it at midnight finishes the old day', async () => {
  answer();
  time = Date.parse(`${NEXT_DAY}T00:01:00Z`);
  await manager.ensureCurrentDay();
  await finish('done');
  expect(call).toHaveBeenCalledWith('submitDaily', expect.objectContaining({ date: DAY }));
  manager.leave();
  await settle();
  expect(daily().manifest?.date).toBe(NEXT_DAY);
});

test('replies about a day that has ended leave the new one alone, but its result joins the week', async () => {
  const { promise, reply } = later<typeof RESULT>();
  call.mockReturnValueOnce(promise);
  await finish('submitting');
  vi.spyOn(AlertManager, 'showError').mockReturnValue();
  time = Date.parse(`${NEXT_DAY}T00:31:00Z`);
  await hearServer();
  manager.leave();
  await settle();
  expect(daily().manifest?.date).toBe(NEXT_DAY);
  history[DAY] = { score: 2800, rank: 3 };
  reply(RESULT);
  await settle();
  expect(daily()).toMatchObject({
    ...{ sessionStatus: 'idle', serverResult: null, taps: [] },
    weekHistory: [{ date: DAY, score: 2800, rank: 3 }],
  });
});

test('a reply that comes after a change of profiles counts for nobody else; the first one gets it later', async () => {
  const { promise, reply } = later<typeof RESULT>();
  call.mockReturnValueOnce(promise);
  await finish('submitting');
  User.switchUser(User.createUser('bo', 'Bo')?.uuid ?? '');
  manager.followPlayer(null, BO);
  reply(RESULT);
  await settle();
  expect(User.getCurrentUser()).toMatchObject({ uuid: 'bo', dailiesCompleted: 0, roundsCompleted: 0 });
  expect(daily()).toMatchObject({ sessionStatus: 'idle', serverResult: null });
  call.mockRejectedValueOnce({ code: 'already-exists', details: RESULT });
  manager.followPlayer('ada', ADA);
  await settle();
  expect(daily().todayHistory).toMatchObject({ score: 2800 });
});

test('answers are never sent with the account of the next profile', async () => {
  vi.mocked(FirebaseManager.getUserId).mockReturnValue(null);
  const { promise, reply } = later<boolean>();
  vi.spyOn(FirebaseManager, 'createAuthOnlySyntheticAccount').mockReturnValue(promise);
  await finish('submitting');
  manager.followPlayer('bo', BO);
  vi.mocked(FirebaseManager.getUserId).mockReturnValue('bo');
  reply(true);
  await settle();
  expect(call).not.toHaveBeenCalled();
});

test('whoever opens the leaderboard reads it, and learns a rank that it does not list', async () => {
  call.mockResolvedValueOnce({ ...RESULT, rank: 150 });
  await finish('done');
  expect(daily().todayHistory?.rank).toBe(150);
  call.mockRejectedValueOnce({ code: 'already-exists', details: { ...RESULT, rank: 400 } });
  await manager.refreshBoard();
  expect(daily().todayHistory?.rank).toBe(400);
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
