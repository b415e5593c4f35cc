// @vitest-environment happy-dom
import type { OnlineGame } from '@shared/records/online';
import { makeGame } from '@shared/testing/online';
import { afterEach, expect, test, vi } from 'vitest';
import { cloud } from '@/platform/cloud';
import { onlineActiveActions } from '@/store/onlineActiveReducer';
import { store } from '@/store/store';
import { OnlineDataManager } from './OnlineDataManager';

/** The paths that are followed now, and how many were until now. */
let followed: string[] = [];
let made = 0;
/** Brings a game from the server, or null when it was deleted. */
let receive: Record<string, (game: OnlineGame | null) => void> = {};
vi.spyOn(cloud.documents, 'listen').mockImplementation((path: string, onValue) => {
  followed.push(path);
  made++;
  receive[path.slice(-5)] = onValue as (game: unknown) => void;
  return () => void followed.splice(followed.indexOf(path), 1);
});
afterEach(() => OnlineDataManager.stop());

/** The account's document has changed. */
const hear = (uid: string | null, ...codes: string[]) =>
  OnlineDataManager.onAuthStateChanged(
    uid === null ? null : { uid, email: null, isAnonymous: false },
    uid === null
      ? null
      : { username: uid, displayName: uid, games: Object.fromEntries(codes.map((code) => [code, true])) },
  );

test('each game is followed once for each account, and only while it is in the list', () => {
  followed = [];
  hear('ada', 'AAAAA', 'BBBBB');
  hear('ada', 'AAAAA', 'BBBBB');
  expect(followed).toEqual(['OnlineGames/AAAAA', 'OnlineGames/BBBBB']);
  hear('ada', 'BBBBB');
  expect([followed, made]).toEqual([['OnlineGames/BBBBB'], 2]);
  // Another player of this device is in the same game, and may see other things there.
  hear('bo', 'BBBBB');
  expect([followed, made]).toEqual([['OnlineGames/BBBBB'], 3]);
  hear(null);
  expect(followed).toEqual([]);
});

test('a live round is resumed at the start, but takes nobody out of another game', () => {
  const followers = {
    openGame: vi.fn(),
    resumeGame: vi.fn(),
    handleDataUpdateGame: vi.fn(),
    handleDataUpdateRound: vi.fn(),
    handleDataUpdateAnswers: vi.fn(),
    handleGameRemoved: vi.fn(),
  };
  OnlineDataManager.initialize(followers);
  receive = {};
  hear('ada', 'AAAAA', 'BBBBB');
  const game = makeGame({ type: 'live', currentRoundState: 'active' });
  receive.AAAAA(game);
  expect(followers.resumeGame.mock.calls).toEqual([['AAAAA']]);
  store.dispatch(onlineActiveActions.setActiveGameId('AAAAA'));
  receive.BBBBB(game);
  expect(followers.resumeGame).toHaveBeenCalledOnce();

  receive.BBBBB(null);
  expect(followers.handleGameRemoved).not.toHaveBeenCalled();
  receive.AAAAA(null);
  expect(followers.handleGameRemoved.mock.calls).toEqual([[game, true]]);
  expect(Object.keys(store.getState().online.Games)).toEqual([]);
});
