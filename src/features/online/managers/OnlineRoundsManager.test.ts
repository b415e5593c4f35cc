// @vitest-environment happy-dom
import { GUEST, makeGame, makeRound, makeTask, makeUser } from '@shared/testing/online';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AlertManager } from '@/core/AlertManager';
import { AudioManager } from '@/core/AudioManager';
import { NavigationManager } from '@/core/NavigationManager';
import { QVStaticLocation } from '@/data/static/QVStaticLocation';
import { openFixture } from '@/data/testing/fixture';
import { FirebaseManager } from '@/services/account/FirebaseManager';
import { authActions } from '@/store/authReducer';
import { onlineActiveActions } from '@/store/onlineActiveReducer';
import { onlineGamesActions } from '@/store/onlineReducer';
import { store } from '@/store/store';
import { onlineActiveSelectors as active } from '../selectors/onlineActiveSelectors';
import { OnlineRoundsManager } from './OnlineRoundsManager';

// The server's replies are made by the tests; tests/online plays with a real server.

const call = vi.spyOn(FirebaseManager, 'callAPI');
const navigate = vi.spyOn(NavigationManager, 'navigate');

const receiveRound = () => {
  const tasks = [1, 2, 3].map((index) => makeTask(index));
  store.dispatch(onlineActiveActions.updateCurrentRound('success', null, makeRound(tasks)));
};

function receiveGame(gameId: string, numRounds = 1): void {
  const users = { [GUEST]: makeUser(GUEST, { currentRoundStarted: gameId !== 'FRESH' }) };
  const game = makeGame({ users, numRounds, currentRoundState: 'active' });
  store.dispatch(onlineGamesActions.updateGame(gameId, game));
}

/** Opens a game with a running round of three questions that nobody has answered. */
function open(gameId: string): void {
  receiveGame(gameId);
  store.dispatch(onlineActiveActions.reset());
  store.dispatch(onlineActiveActions.setActiveGameId(gameId));
  receiveRound();
}

const question = () => active.getActiveGameTaskId(store.getState());
const answerState = () => active.getActiveAnswerState(store.getState());
const choose = () => {
  const paris = QVStaticLocation.getById('paris');
  if (paris) OnlineRoundsManager.setAnswer(paris.getCoordinates(), 'paris');
};

/** Lets the next call wait. Returns the function that ends it. */
function holdReply(): () => void {
  let reply = () => {};
  call.mockReturnValueOnce(new Promise((resolve) => (reply = () => resolve({}))));
  return reply;
}

beforeEach(async () => {
  await openFixture();
  for (const sound of ['playSound', 'playVoice'] as const)
    vi.spyOn(AudioManager, sound).mockImplementation(() => {});
  navigate.mockReset();
  call.mockReset().mockResolvedValue({});
  store.dispatch(authActions.updateFirebaseUser({ uid: GUEST, email: null, isAnonymous: false }, true));
  open('AAAAA');
});
afterEach(() => OnlineRoundsManager.closeGame());

async function start(): Promise<void> {
  await OnlineRoundsManager.startRound();
  OnlineRoundsManager.handleMapLoaded();
}

test('an answer that did not arrive is sent again by the next press, and then the next question comes', async () => {
  await start();
  call.mockRejectedValueOnce(new Error('no network'));
  choose();
  OnlineRoundsManager.confirmAnswer();
  await expect.poll(answerState).toBe('error');
  // Another player's answer brings the server's copy of the round, which still lacks this one.
  receiveRound();
  OnlineRoundsManager.moveToNextLocation();
  await expect.poll(question).toBe('2');
  expect(call.mock.calls.map(([method]) => method)).toEqual(['send_answer', 'send_answer']);
});

test('a round that was closed while it began does not open any more', async () => {
  open('FRESH');
  const reply = holdReply();
  const starting = OnlineRoundsManager.startRound();
  store.dispatch(onlineActiveActions.setActiveGameId(null));
  reply();
  expect(await starting).toBe(false);
  expect(navigate).not.toHaveBeenCalled();
});

test('when the time is over the answer counts that is there', async () => {
  vi.useFakeTimers();
  await start();
  choose();
  store.dispatch(onlineActiveActions.setActiveTimerValue(1));
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  expect(call.mock.calls).toMatchObject([['send_answer', { answer: { locationId: 'paris' } }]]);
});

test('a player whose round was replaced by the next one is taken home', async () => {
  const refuse = vi.spyOn(AlertManager, 'showError').mockImplementation(() => {});
  await start();
  OnlineRoundsManager.handleDataUpdateGame();
  expect(refuse).not.toHaveBeenCalled();
  receiveGame('AAAAA', 2);
  OnlineRoundsManager.handleDataUpdateGame();
  expect(refuse).toHaveBeenCalledWith('Round ended');
  expect(navigate).toHaveBeenLastCalledWith('Dashboard');
});

test('a late reply says nothing about the answer in another game', async () => {
  await start();
  const reply = holdReply();
  choose();
  OnlineRoundsManager.confirmAnswer();
  open('BBBBB');
  await start();
  choose();
  reply();
  await call.mock.results[0].value;
  await Promise.resolve();
  expect([question(), answerState()]).toEqual(['1', 'set']);
});
