import { afterAll, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { type DailyTap, dailyHistoryCollection, dailyManifestPath } from '../../shared/records/daily';
import { signUp, startBackend, until } from '../testing/backend';
import { places } from './places';
import { Piles, toTarget } from './questions';

const NOON = Date.parse('2027-03-01T12:00Z');

let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  // A fixed time: no midnight comes in between, and the questions are always the same.
  vi.useFakeTimers({ toFake: ['Date'], now: NOON });
  backend = await startBackend();
});
beforeEach(() => void vi.setSystemTime(NOON));
afterAll(async () => {
  await backend.stop();
  vi.useRealTimers();
});

const today = () => new Date().toISOString().slice(0, 10);
const clientMeta = { buildFlavor: 'free', version: '7.0.0' };
type Device = ReturnType<typeof backend.device>;

/** Answers all questions as exactly as a human can, and lets `ms` pass for each. */
async function answerAll(device: Device, ms: number, latitudeOff = 0.04): Promise<DailyTap[]> {
  const day = await until(() => device.documents.get(dailyManifestPath(today())));
  vi.setSystemTime(Date.now() + 60_000);
  return (day?.targets ?? []).map(({ coordinates: { lat, lon } }, idx) => ({
    idx,
    lat: Math.max(-90, lat - latitudeOff),
    lon,
    msSinceQuestionStart: ms,
    msToCommit: ms,
    kind: 'committed' as const,
  }));
}

test('everybody reads the day, nobody the next one', async () => {
  const guest = backend.device();
  const day = await until(() => guest.documents.get(dailyManifestPath(today())));
  expect(day?.targets).toHaveLength(5);
  const tomorrow = dailyManifestPath(new Date(Date.now() + 86_400_000).toISOString().slice(0, 10));
  // The next day's document is created right after the first one.
  const find = 'select 1 from documents where path = $1';
  await until(async () => (await backend.database.query(find, [tomorrow]))[0]);
  await expect(guest.documents.get(tomorrow)).rejects.toMatchObject({
    code: 'permission-denied',
  });
});

test('a result counts once, by its taps, and has its place among the others', async () => {
  const players = await Promise.all(
    ['Ada', 'Bob', 'Cleo'].map(async (name) => {
      const device = backend.device();
      return { device, uid: await signUp(device, name) };
    }),
  );
  const [ada, bob, cleo] = players;
  const submit = async (device: Device, taps: DailyTap[]) =>
    device.call('submitDaily', { date: today(), taps, clientMeta });

  const first = await submit(ada.device, await answerAll(ada.device, 3000));
  expect(first).toMatchObject({ authoritativeScore: 4700, msTotal: 15_000, rank: 1, personalBest: 4700 });
  expect(await submit(bob.device, await answerAll(bob.device, 3000, 3))).toMatchObject({ rank: 2 });
  const last = await submit(cleo.device, await answerAll(cleo.device, 1500));
  expect(last.leaderboardTop10.map(({ displayName }) => displayName)).toEqual(['Cleo', 'Ada', 'Bob']);
  // Everybody is in the top ten, so nobody is listed separately.
  expect(last.aroundMe).toEqual([]);

  await expect(submit(bob.device, await answerAll(bob.device, 1500))).rejects.toMatchObject({
    code: 'already-exists',
    // The result that counts, whole.
    details: { rank: 3, aroundMeRank: 3, msTotal: 15_000 },
  });
  const own = { from: today(), to: today() };
  const history = dailyHistoryCollection(ada.uid);
  expect(await ada.device.documents.query(history, own)).toMatchObject([{ data: { score: 4700, rank: 1 } }]);
  await expect(bob.device.documents.query(history, own)).rejects.toMatchObject({ code: 'permission-denied' });
});

test.each<[string, { date?: string; count?: number; ms?: number }, string]>([
  ['a day that is over', { date: '2020-01-01' }, 'failed-precondition'],
  ['a missing answer', { count: 4 }, 'invalid-argument'],
  ['more speed than anybody has', { ms: 150 }, 'failed-precondition'],
])('%s is refused', async (_, { date = today(), count = 5, ms = 3000 }, code) => {
  const device = backend.device();
  await signUp(device, 'Dora');
  const taps = (await answerAll(device, ms)).slice(0, count);
  await expect(device.call('submitDaily', { date, taps, clientMeta })).rejects.toMatchObject({ code });
});

test('after midnight the old day still counts for half an hour, by its own questions', async () => {
  const midnight = Date.parse(today()) + 86_400_000;
  const [device, late] = [backend.device(), backend.device()];
  await signUp(device, 'Nora');
  // Other tests expect an empty board.
  onTestFinished(async () => {
    vi.setSystemTime(NOON);
    await device.auth.deleteUser();
  });
  await signUp(late, 'Lou');
  const date = today();
  const taps = await answerAll(device, 3000);
  vi.setSystemTime(midnight + 28 * 60_000);
  const newTaps = await answerAll(device, 3000);
  const submit = (who: Device, day: string, answers: DailyTap[]) =>
    who.call('submitDaily', { date: day, taps: answers, clientMeta });
  const [yesterday, now] = await Promise.all([submit(device, date, taps), submit(device, today(), newTaps)]);
  expect([yesterday.authoritativeScore, now.authoritativeScore]).toEqual([4700, 4700]);
  vi.setSystemTime(midnight + 31 * 60_000);
  await expect(submit(late, date, taps)).rejects.toMatchObject({ code: 'failed-precondition' });
});

test('a day asks for nothing that the days before it have asked', async () => {
  vi.setSystemTime(Date.parse('2027-05-10T12:00Z'));
  const planned = new Piles(places, today()).next().map(toTarget);
  await backend.database.query(
    `insert into documents (path, collection, data, version, writes)
      values ('DailyChallengeData/2027-04-15', 'DailyChallengeData', $1::jsonb, 1, '{}')`,
    [JSON.stringify({ targets: planned })],
  );
  const device = backend.device();
  await signUp(device, 'Kim');
  // The call finds no questions and creates them.
  await expect(device.call('submitDaily', { date: today(), taps: [], clientMeta })).rejects.toThrow();
  const day = await device.documents.get(dailyManifestPath(today()));
  const asked = day?.targets.map(({ locationId }) => locationId);
  expect(asked).toHaveLength(5);
  expect(planned.filter(({ locationId }) => asked?.includes(locationId))).toEqual([]);
});

test('a deleted account leaves the boards and its history', async () => {
  const device = backend.device();
  const uid = await signUp(device, 'Zoe');
  const taps = await answerAll(device, 3000);
  const place = async () => {
    const day = await device.documents.get(dailyManifestPath(today()));
    return day?.leaderboard?.entries.some((entry) => entry.uid === uid);
  };
  const countPlayers = async () => {
    const [{ sum }] = await backend.database.query<{ sum: string }>('select sum(players) from daily_scores');
    return Number(sum);
  };
  const before = await countPlayers();
  await device.call('submitDaily', { date: today(), taps, clientMeta });
  await until(place);
  await device.auth.deleteUser();
  await until(async () => (await place()) === false);
  expect(await countPlayers()).toBe(before);
  expect(await backend.database.query('select 1 from daily_readers where reader = $1', [uid])).toEqual([]);
  expect(await backend.database.query('select 1 from documents where path like $1', [`%${uid}%`])).toEqual(
    [],
  );
});

test('nobody takes part without an account', async () => {
  const device = backend.device();
  const taps = await answerAll(device, 3000);
  await expect(device.call('submitDaily', { date: today(), taps, clientMeta })).rejects.toMatchObject({
    code: 'unauthenticated',
  });
});
