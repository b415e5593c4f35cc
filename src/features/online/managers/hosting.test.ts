// @vitest-environment happy-dom
import { GUEST, HOST, makeAnswer, makeGame, makeRound, makeTask, makeUser } from '@shared/testing/online';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { GameTaskState } from '@/core/enumerations';
import { openFixture } from '@/data/testing/fixture';
import { cloud } from '@/platform/cloud';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { authActions } from '@/store/authReducer';
import { onlineActiveActions } from '@/store/onlineActiveReducer';
import { onlineGamesActions } from '@/store/onlineReducer';
import { store } from '@/store/store';
import { serverCheckAnswersConfirmed, serverHandleMapLoaded, serverStopTimer } from './hosting';

// What depends on the moment at which something fails; tests/online plays with a real server.

const write = vi.spyOn(cloud.documents, 'write');
const update = vi.spyOn(cloud.documents, 'update');

/** Opens a live game with an open question, these answers and so many seconds left. */
function open(answered: readonly string[], seconds: number, question = 1): void {
  const answers = Object.fromEntries(answered.map((userId) => [userId, makeAnswer({ userId })]));
  const task = makeTask(question, { state: GameTaskState.ACTIVE, answers });
  const round = makeRound([makeTask(question - 1), task], {
    gameState: 'active',
    currentGameTaskId: `${question}`,
  });
  const game = makeGame({ type: 'live', currentRoundState: 'active' });
  store.dispatch(onlineGamesActions.updateGame('AAAAA', game));
  store.dispatch(onlineActiveActions.setActiveGameId('AAAAA'));
  store.dispatch(onlineActiveActions.updateCurrentRound('success', null, round));
  receiveSeconds(seconds);
}
const receiveSeconds = (seconds: number) => store.dispatch(onlineActiveActions.setActiveTimerValue(seconds));

beforeEach(async () => {
  await openFixture();
  vi.useFakeTimers();
  write.mockReset().mockResolvedValue();
  update.mockReset().mockResolvedValue();
  vi.spyOn(FirebaseManager, 'callAPI').mockReset().mockResolvedValue({ uids: [] });
  store.dispatch(authActions.updateFirebaseUser({ uid: HOST, email: null, isAnonymous: false }, true));
});
afterEach(() => {
  serverStopTimer();
  vi.useRealTimers();
});

test('a question whose end the server did not get ends a second later', async () => {
  open([HOST, GUEST], 1);
  write.mockRejectedValueOnce(new Error('no network'));
  serverCheckAnswersConfirmed();
  await vi.advanceTimersByTimeAsync(900);
  expect(write).toHaveBeenCalledOnce();
  await vi.advanceTimersByTimeAsync(200);
  expect(write).toHaveBeenCalledTimes(2);
});

test('a question ends early only when all whose answers are missing are away', async () => {
  open([HOST], 30, 2);
  const users = { [HOST]: makeUser(HOST), [GUEST]: makeUser(GUEST), cy: makeUser('cy') };
  const game = makeGame({ type: 'live', currentRoundState: 'active', users });
  store.dispatch(onlineGamesActions.updateGame('AAAAA', game));
  vi.mocked(FirebaseManager.callAPI).mockResolvedValue({ uids: [GUEST] });
  await serverHandleMapLoaded();
  await vi.advanceTimersByTimeAsync(3000);
  expect(write).not.toHaveBeenCalled();
  vi.mocked(FirebaseManager.callAPI).mockResolvedValue({ uids: [GUEST, 'cy'] });
  receiveSeconds(27);
  await vi.advanceTimersByTimeAsync(2000);
  expect(write).toHaveBeenCalledOnce();
});

test('who is absent during one question ends no other one', async () => {
  open([HOST], 30, 2);
  let reply = (_: object) => {};
  vi.mocked(FirebaseManager.callAPI).mockReturnValueOnce(new Promise((resolve) => (reply = resolve)));
  await serverHandleMapLoaded();
  await vi.advanceTimersByTimeAsync(1000);
  expect(FirebaseManager.callAPI).toHaveBeenCalledOnce();
  open([HOST], 30, 3);
  reply({ uids: [GUEST] });
  await vi.advanceTimersByTimeAsync(0);
  expect(write).not.toHaveBeenCalled();
});

test('while two devices of the host are open only one counts the seconds, and the other one when it is gone', async () => {
  open([HOST], 30);
  await serverHandleMapLoaded();
  await vi.advanceTimersByTimeAsync(1000);
  for (const seconds of [28, 27, 26]) {
    // The other device has counted.
    receiveSeconds(seconds);
    await vi.advanceTimersByTimeAsync(1000);
  }
  expect(update).toHaveBeenCalledOnce();
  await vi.advanceTimersByTimeAsync(1000);
  expect(update.mock.lastCall?.[1]).toEqual({ currentTimer: 25 });
});

test('the seconds run on while the server is slow to answer', async () => {
  let seconds = 30;
  open([HOST], seconds);
  // The device shows its own change at once.
  update.mockImplementation(() => {
    receiveSeconds(--seconds);
    return new Promise(() => {});
  });
  await serverHandleMapLoaded();
  await vi.advanceTimersByTimeAsync(3000);
  expect(seconds).toBe(27);
});
