import type { OnlineGame, OnlineRound } from '@shared/records/online';
import { GUEST, HOST, makeAnswer, makeGame, makeRound, makeTask, makeUser } from '@shared/testing/online';
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { openFixture } from '@/data/testing/fixture';
import { getMarkers, getMisses } from '@/quiz/map/roundScene';
import { onlineActiveActions } from '@/store/onlineActiveReducer';
import { onlineGamesActions } from '@/store/onlineReducer';
import { type RootState, store } from '@/store/store';
import { onlineActiveSelectors } from './onlineActiveSelectors';
import { getLastRoundQuestion, getOnlineRound } from './onlineRound';
import { onlineSelectors } from './onlineSelectors';

const padding = { paddingTop: 0, paddingRight: 0, paddingBottom: 0, paddingLeft: 0 };
const PHONE = { width: 390, height: 844, padding };

beforeAll(openFixture);
beforeEach(() => {
  store.dispatch(onlineGamesActions.reset());
  store.dispatch(onlineActiveActions.reset());
});

/** The store on the device of this player. */
const seenBy = (uid: string): RootState => {
  const state = store.getState();
  return { ...state, auth: { ...state.auth, data: { uid, email: null, isAnonymous: false } } };
};

function open(game: OnlineGame, round: OnlineRound | null = null) {
  store.dispatch(onlineGamesActions.updateGame('AAAAA', game));
  store.dispatch(onlineActiveActions.setActiveGameId('AAAAA'));
  store.dispatch(onlineActiveActions.updateCurrentRound('success', null, round));
}

test('games that wait for the player come last, and among equals the latest change first', () => {
  const at = (seconds: number) => ({ updated: { seconds, nanoseconds: 0 } });
  const finished = { [HOST]: makeUser(HOST), [GUEST]: makeUser(GUEST, { currentRoundFinished: true }) };
  const games = {
    live: makeGame({ type: 'live', ...at(1) }),
    toPlay: makeGame({ currentRoundState: 'active', ...at(2) }),
    finished: makeGame({ currentRoundState: 'active', users: finished, ...at(3) }),
    idle: makeGame(at(4)),
    untold: makeGame(),
  };
  for (const [gameId, game] of Object.entries(games))
    store.dispatch(onlineGamesActions.updateGame(gameId, game));
  store.dispatch(onlineGamesActions.updateGameState('unread', 'loading'));
  const idsFor = (uid: string) =>
    onlineSelectors.getGameItems(seenBy(uid)).map(({ gameId, active }) => `${gameId}${active ? '!' : ''}`);
  expect(idsFor(GUEST)).toEqual(['untold', 'idle', 'finished', 'toPlay!', 'live!']);
  expect(idsFor(HOST)).toEqual(['untold!', 'idle!', 'finished!', 'toPlay!', 'live!']);
});

test('a live game follows its round, another one this device', () => {
  store.dispatch(onlineActiveActions.setGameState('round_results'));
  const round = makeRound([makeTask(1)], { gameState: 'active', currentGameTaskId: '1' });
  const see = () => [
    onlineActiveSelectors.getActiveGameState(seenBy(HOST)),
    onlineActiveSelectors.getActiveGameTaskId(seenBy(HOST)),
    onlineActiveSelectors.shouldShowNextButton(seenBy(HOST)),
  ];
  open(makeGame({ type: 'live' }), round);
  expect(see()).toEqual(['active', '1', false]);
  open(makeGame({ type: 'live' }), null);
  expect(see()).toEqual(['ended', null, false]);
  open(makeGame(), round);
  expect(see()).toEqual(['round_results', null, true]);
});

test('only the host of a live game moves on', () => {
  open(makeGame({ type: 'live' }), makeRound([makeTask(1)], { gameState: 'round_results' }));
  expect([HOST, GUEST].map((uid) => onlineActiveSelectors.shouldShowNextButton(seenBy(uid)))).toEqual([
    true,
    false,
  ]);
});

test('all see who has answered a live question, and then who has earned its point', () => {
  const see = () => [
    onlineActiveSelectors.getPlayersWithAnswer(seenBy(HOST)),
    onlineActiveSelectors.getPlayersWithPoint(seenBy(HOST)),
  ];
  const answers = { [HOST]: makeAnswer({ confirmed: false }), [GUEST]: makeAnswer({ score: 1 }) };
  const showRound = (gameState: OnlineRound['gameState']) =>
    open(
      makeGame({ type: 'live' }),
      makeRound([makeTask(1, { answers })], { gameState, currentGameTaskId: '1' }),
    );
  store.dispatch(onlineActiveActions.updateLiveGameAnswers({ 1: answers }));
  showRound('active');
  expect(see()).toEqual([[GUEST], []]);
  showRound('round_results');
  expect(see()).toEqual([[], [GUEST]]);
});

describe('a question has', () => {
  const capitals = ['paris', 'berlin', 'rome', 'madrid'];
  const running = { gameState: 'active', currentGameTaskId: '1' } as const;
  const quiz = { gameSettings: { ...makeRound([]).gameSettings, gameType: 1 } } as const;
  const see = (
    optionLocationIds: string[] | null,
    values: Partial<OnlineRound>,
    answer = makeAnswer({ confirmed: false, locationId: 'rome' }),
  ) => {
    open(
      makeGame({ type: 'live' }),
      makeRound([makeTask(1, { optionLocationIds })], { ...running, ...values }),
    );
    store.dispatch(onlineActiveActions.updateLiveGameAnswers({ 1: { [HOST]: answer } }));
    const pins = getMarkers(getOnlineRound(seenBy(HOST)), PHONE);
    return [onlineActiveSelectors.getActiveGameType(seenBy(HOST)), ...pins.map((pin) => pin.locationId)];
  };

  test('one pin for what has to be named', () => {
    expect(see(capitals, quiz)).toEqual([1, 'paris']);
  });
  test('no such pin when it lacks options, for then the map is asked', () => {
    expect(see(null, quiz)).toEqual([0, 'answer']);
  });
  test('a pin for each place that can still be chosen', () => {
    expect(see(capitals, {})).toEqual([0, 'answer', 'paris', 'berlin', 'madrid']);
    expect(see(capitals, {}, makeAnswer())).toEqual([0, 'answer']);
  });
});

test('a question of the last round shows what everybody answered, and how far off that was', () => {
  const answers = {
    [HOST]: makeAnswer({ locationId: 'paris', resultStatus: 'right', distance: 0 }),
    [GUEST]: makeAnswer(),
  };
  open(makeGame());
  store.dispatch(onlineActiveActions.updateLastRound('success', null, makeRound([makeTask(1, { answers })])));
  const question = getLastRoundQuestion(seenBy(GUEST), 1);
  if (!question) throw new Error('The round has no question.');
  expect(getMarkers(question, PHONE).map(({ uuid }) => uuid)).toEqual([`${GUEST}-answer`, 'paris-answer']);
  expect(getMisses(question)).toMatchObject({ from: { uuid: 'paris' }, to: [answers[GUEST].coordinate] });
  expect(getLastRoundQuestion(seenBy(GUEST), 2)).toBeNull();
});

test('a round of an app that is one version ahead can be played', () => {
  const isTooNew = (version?: number) => {
    open(makeGame(), makeRound([], { version }));
    return onlineActiveSelectors.getActiveRoundVersionMismatch(seenBy(HOST));
  };
  expect([undefined, 11, 13, 14].map(isTooNew)).toEqual([false, false, false, true]);
});

test('the second that ticks changes nothing but the time left', () => {
  open(makeGame({ type: 'live' }), makeRound([makeTask(1)], { gameState: 'active', currentGameTaskId: '1' }));
  const read = () => {
    const state = seenBy(HOST);
    return Object.entries(onlineActiveSelectors).map(([name, select]) => [name, select(state)] as const);
  };
  store.dispatch(onlineActiveActions.setActiveTimerValue(30));
  const before = new Map(read());
  store.dispatch(onlineActiveActions.setActiveTimerValue(12));
  expect(read().flatMap(([name, value]) => (Object.is(value, before.get(name)) ? [] : name))).toEqual([
    'getActiveGameTimer',
  ]);
  expect(onlineActiveSelectors.getActiveGameTimer(seenBy(HOST))?.percentage).toBe(40);
});
