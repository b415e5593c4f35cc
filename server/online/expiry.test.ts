import { expect, test } from 'vitest';
import { type OnlineGame, onlineGamePath, onlineRoundPath } from '../../shared/records/online';
import { makeGame, makeRound } from '../../shared/testing/online';
import { openDatabase } from '../database/database';
import { Documents } from '../documents/documents';
import { collections } from '../services';
import { removeDeadGames } from './expiry';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

test('games end that nobody can go on with', async () => {
  const database = await openDatabase({});
  const documents = new Documents(database, collections);
  const put = (code: string, type: OnlineGame['type'], gameState?: 'active' | 'round_results') =>
    documents.transaction(async ({ set }) => {
      await set(onlineGamePath(code), makeGame({ type }));
      if (gameState) await set(onlineRoundPath(code, 'current'), makeRound([], { gameState }));
    });
  await put('ASKED', 'live', 'active');
  await put('SHOWN', 'live', 'round_results');
  await put('LOBBY', 'live');
  await put('SLOWS', 'rounds', 'active');

  const left = async (after: number) => {
    await removeDeadGames(documents, database, Date.now() + after);
    const codes = ['ASKED', 'SHOWN', 'LOBBY', 'SLOWS'];
    const games = await Promise.all(codes.map((code) => documents.get(onlineGamePath(code))));
    return codes.filter((_, i) => games[i]);
  };
  expect(await left(MINUTE)).toEqual(['ASKED', 'SHOWN', 'LOBBY', 'SLOWS']);
  expect(await left(2 * MINUTE)).toEqual(['SHOWN', 'LOBBY', 'SLOWS']);
  expect(await left(6 * MINUTE)).toEqual(['LOBBY', 'SLOWS']);
  expect(await left(DAY)).toEqual(['SLOWS']);
  expect(await left(100 * DAY)).toEqual([]);
  expect(await documents.get(onlineRoundPath('SLOWS', 'current'))).toBeNull();
  documents.stop();
  await database.close();
}, 60_000);
