// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { cloud } from '@/platform/cloud';
import { OnlineDataManager } from './OnlineDataManager';

/** The paths that are followed now, and how many were until now. */
let followed: string[] = [];
let made = 0;
vi.spyOn(cloud.documents, 'listen').mockImplementation((path: string) => {
  followed.push(path);
  made++;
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
