/*
 * Checks that the mock online games make the caller their host and leader, and that opening one
 * keeps its player in the store without a real account.
 */
import { expect, test } from 'vitest';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { authActions } from '@/store/authReducer';
import { store } from '@/store/store';
import { createMockLiveGame, createMockRoundsGame, openMockGame } from './mockOnlineGames';

test.each([
  [createMockLiveGame, 'live', [28, 25, 20, 19, 15, 9, 8, 4], 8],
  [createMockRoundsGame, 'rounds', [26, 24, 18, 17, 13, 7, 6, 3], 9],
])('a mock game that the caller hosts and leads', (create, type, totals, lastRound) => {
  const { game } = create('me', 'europe');
  expect(game).toMatchObject({ serverUserId: 'me', type, currentCategoryId: 'europe', numUsers: 8 });
  const users = Object.entries(game.users ?? {});
  // The order matters as well: totals fall from first to last, so the first user leads.
  expect(users.map(([, { totalScore }]) => totalScore)).toEqual(totals);
  // Exactly the caller has the role of the server, and each key equals the id inside its entry.
  expect(
    users.every(([id, { userId, role }]) => id === userId && (role === 'server') === (id === 'me')),
  ).toBe(true);
  expect(users[0][1]).toMatchObject({
    username: 'TestUser',
    lastRoundScore: lastRound,
    totalRoundsPlayed: 3,
  });
});

test('the host stays the player though nobody is signed in', () => {
  openMockGame(createMockLiveGame);
  // Does to the store what a missing sign-in does, then runs the callbacks that could replace the
  // mock player.
  store.dispatch(authActions.updateFirebaseUser(null, false));
  FirebaseManager.triggerAuthStateChangedCallbacks();
  expect(store.getState().auth.data?.uid).toBe('test_user_001');
});
