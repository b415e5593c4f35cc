import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { liveGamePath, type OnlineGame, onlineGamePath, onlineRoundPath } from '../../shared/records/online';
import { HOST, makeGame, makeRound } from '../../shared/testing/online';
import { type Database, openDatabase } from '../database/database';
import { Documents } from '../documents/documents';
import { Presence } from '../presence';
import { collections } from '../services';
import { until } from '../testing/backend';
import { removeDeadGames, watchGames } from './expiry';
import { clearLiveNodes, restoreLiveNodes } from './liveNodes';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

let database: Database;
let documents: Documents;
let presence: Presence;
beforeAll(async () => {
  database = await openDatabase({});
  documents = new Documents(database, collections);
  presence = new Presence(database.bus);
});
afterAll(async () => {
  documents.stop();
  await database.close();
});

const put = (code: string, type: OnlineGame['type'], gameState?: 'active' | 'round_results') =>
  documents.transaction(async ({ set }) => {
    await set(onlineGamePath(code), makeGame({ type }));
    if (gameState)
      await set(onlineRoundPath(code, 'current'), makeRound([], { gameState, currentGameTaskId: '1' }));
  });

test('games end that nobody can go on with', async () => {
  await put('ROUND', 'live', 'round_results');
  await put('LOBBY', 'live');
  await put('SLOWS', 'rounds', 'active');
  // The clock of the process that stored them is five minutes late.
  await database.query('update documents set version = version - 300000000');

  const left = async (after: number) => {
    await removeDeadGames({ documents, database, presence }, after);
    const codes = ['ROUND', 'LOBBY', 'SLOWS'];
    const games = await Promise.all(codes.map((code) => documents.get(onlineGamePath(code))));
    return codes.filter((_, i) => games[i]);
  };
  presence.watch(new Set([{ uid: HOST, isAway: false }]));
  expect(await left(DAY)).toEqual(['ROUND', 'LOBBY', 'SLOWS']);
  presence.watch(new Set([{ uid: HOST, isAway: true }]));
  expect(await left(MINUTE)).toEqual(['ROUND', 'LOBBY', 'SLOWS']);
  expect(await left(2 * MINUTE)).toEqual(['LOBBY', 'SLOWS']);
  expect(await left(DAY)).toEqual(['SLOWS']);
  expect(await left(100 * DAY)).toEqual([]);
  expect(await documents.get(onlineRoundPath('SLOWS', 'current'))).toBeNull();
});

test('after a time without a server players have time to come back', async () => {
  await put('COMES', 'live', 'active');
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'], now: Date.now() + 10 * MINUTE });
  const watching = watchGames({ documents, database, presence });
  onTestFinished(() => {
    watching.stop();
    vi.useRealTimers();
  });
  const look = vi.spyOn(database, 'query');
  vi.advanceTimersByTime(MINUTE);
  // The clock jumps as after a computer's sleep.
  vi.setSystemTime(Date.now() + 10 * MINUTE);
  vi.advanceTimersByTime(MINUTE);
  expect(look).not.toHaveBeenCalled();
  vi.advanceTimersByTime(MINUTE);
  await until(async () => !(await documents.get(onlineGamePath('COMES'))));
});

test('games go on after a crash of the database, which takes what was live in them', async () => {
  await put('CRASH', 'live', 'active');
  const game = { serverUserId: HOST, updated: null };
  await documents.transaction(({ set }) => set(liveGamePath('OTHER'), { ...game, currentTimer: 7 }));
  await put('OTHER', 'live', 'active');
  await restoreLiveNodes(database);
  expect(await documents.get(liveGamePath('CRASH'))).toEqual({
    serverUserId: HOST,
    currentTimer: 30,
    answers: { 1: {} },
  });
  await documents.transaction(({ set }) => set(liveGamePath('NEVER'), game));
  await database.query(`update live_documents set changed = changed - interval '2 days'`);
  await clearLiveNodes(database);
  expect(await documents.get(liveGamePath('NEVER'))).toBeNull();
  expect(await documents.get(liveGamePath('OTHER'))).toMatchObject({ currentTimer: 7 });
});
